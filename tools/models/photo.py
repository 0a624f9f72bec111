"""The photo embedding: what is shown (a scene network), where edges and colours lie, and how well the photo is made.

Input "image": 224 x 224, RGB, (value / 255 - MEAN) / STD, the photo centred on a square of the mean colour.
Output "embedding" [1, 768]: NETWORK values of the scene network, then the handmade ones; compare by cosine.
Output "aesthetic" [1, 1]: 4 to 6.5, a check of technique.
"""
import numpy as np
from graph import Graph
from tensorflow import Translator

MEAN = np.array([0.48145466, 0.4578275, 0.40821073])
STD = np.array([0.26862954, 0.26130258, 0.27577711])
BORDER = np.array([123, 117, 104]) / 255
SIZE = 224
LUMINANCE = [0.299, 0.587, 0.114]
COLOURS = np.array([LUMINANCE, [1, -1, 0], [0.5, 0.5, -1]])  # luminance, red-green, yellow-blue

PREDICT = ("StatefulPartitionedCall/sequential/keras_layer/StatefulPartitionedCall/StatefulPartitionedCall/"
           "StatefulPartitionedCall/predict/MobilenetV2/")
NETWORK = 240
# Typical lengths of the two parts, so weighed that 0.86 lies between bursts and strangers: over 70 photos, 95 % of
# imitated burst pairs reach 0.91, and no two different photos 0.82.
NETWORK_LENGTH = 11.6
HAND_LENGTH = 5.3
# Mean of each handmade channel over 80 photos. Most of it is subtracted, so that what all photos share doesn't count.
CENTRE = 0.8
CHANNEL_MEANS = np.array([
    0.40, 0.39, 0.39, 0.39, 0.50, 0.49, 0.48, 0.49, 0.12, 0.27, 0.34, 0.36, 0.35, 0.30, 0.21, 0.11, 0.05,
    0.03, 0.08, 0.18, 0.50, 0.49, 0.21, 0.11, 0.06, 0.04, 0.08, 0.13, 0.34, 0.47, 0.31, 0.20, 0.13])


def colours(g, x):
    """Back from the normalised input to RGB 0..1."""
    return g.convolve(x, np.diag(STD).reshape(3, 3, 1, 1), MEAN)


def soften(g, x, sigma=1.2, radius=3):
    """Slight blur, so that a soft frame of a burst stays close to its sharp neighbours."""
    line = np.exp(-np.arange(-radius, radius + 1) ** 2 / (2 * sigma ** 2))
    kernel = np.outer(line, line) / line.sum() ** 2
    return g.convolve(x, np.tile(kernel, (3, 1, 1, 1)), group=3)


class Frame:
    """The part of the square that the photo fills: rows and columns that aren't all of the border's colour."""

    def __init__(self, g, rgb):
        self.g = g
        away = g.emit("Abs", [g.convolve(rgb, 255 * np.eye(3).reshape(3, 3, 1, 1), -255 * BORDER)], rgb.shape)
        used = g.clip(g.convolve(away, np.full((1, 3, 1, 1), 2.0), np.array([-0.5])))
        self.rows = self.line(used, 1, SIZE)
        self.columns = self.line(used, SIZE, 1)

    def line(self, used, height, width):
        return self.g.emit("MaxPool", [used], [1, SIZE // height, SIZE // width, 1], kernel_shape=[height, width],
                           strides=[1, 1], pads=[0, 0, 0, 0])

    def mask(self, inset, channels, size=SIZE):
        """1 where everything within `inset` pixels belongs to the photo, else 0; also for a picture of half the size."""
        planes, step = [], SIZE // size
        for line, height, width in ((self.rows, 1, 0), (self.columns, 0, 1)):
            window = [2 * inset * side + 1 for side in (height, width)]
            steps = [step if side else 1 for side in (height, width)]
            shape = [1, *(length // step if length > 1 else 1 for length in line.shape[1:3]), 1]
            kernel = self.g.constant(np.ones((1, 1, *window)))
            inside = self.g.emit("Conv", [line, kernel, self.g.constant(np.array([-2.0 * inset]))], shape,
                                 kernel_shape=window, pads=[inset * height, inset * width] * 2, strides=steps)
            scales = self.g.constant([1, 1, size / shape[1], size / shape[2]])
            planes.append(self.g.emit("Upsample", [self.g.clip(inside), scales], [1, size, size, 1], mode="nearest"))
        both = self.g.emit("Mul", planes, [1, size, size, 1])
        return both if channels == 1 else self.g.convolve(both, np.ones((channels, 1, 1, 1)))


def edges(g, luminance, radius, wavelength):
    """Strength of edges in four directions."""
    v, u = np.mgrid[-radius:radius + 1, -radius:radius + 1]
    bank = []
    for angle in np.arange(4) * np.pi / 4:
        wave = np.sin(2 * np.pi * (u * np.cos(angle) + v * np.sin(angle)) / wavelength)
        wave = wave * np.exp(-(u * u + v * v) / (2 * (radius / 2) ** 2))
        bank.append(wave / np.abs(wave).sum())
    found = g.convolve(luminance, np.array(bank)[:, None], pad=radius)
    return g.emit("Abs", [found], found.shape)


def histogram(g, rgb):
    """Soft histogram: how much of each pixel falls to 9 steps of luminance and 8 of each colour axis."""
    rows, bias = [], []
    for axis, steps, width in ((0, np.linspace(0, 1, 9), 0.125), (1, np.linspace(-.35, .35, 8), 0.1),
                               (2, np.linspace(-.35, .35, 8), 0.1)):
        rows += [COLOURS[axis] / width] * len(steps)
        bias += list(-steps / width)
    away = g.convolve(rgb, np.array(rows).reshape(-1, 3, 1, 1), np.array(bias))
    away = g.emit("Abs", [away], away.shape)
    count = len(bias)
    near = g.convolve(away, -np.ones((count, 1, 1, 1)), np.ones(count), group=count)
    return g.emit("Relu", [near], near.shape)


def fields(g, plane, mask):
    """Means over a 4 x 4 grid, and which share of each field the photo fills."""
    side = plane.shape[1] // 4
    covered = g.emit("Mul", [plane, mask], plane.shape)
    return g.pool("AveragePool", covered, side, side), g.pool("AveragePool", mask, side, side)


def handmade(g, rgb, frame):
    """Edges and colours, each averaged over the photo's share of the fields of a 4 x 4 grid."""
    half = g.pool("AveragePool", rgb, 2, 2)
    fine, coarse = (g.convolve(x, np.reshape(LUMINANCE, (1, 3, 1, 1))) for x in (rgb, half))
    values, share = zip(fields(g, edges(g, fine, 4, 6.0), frame.mask(7, 4)),
                        fields(g, edges(g, coarse, 4, 6.5), frame.mask(12, 4, SIZE // 2)),
                        fields(g, histogram(g, half), frame.mask(3, 25, SIZE // 2)))
    values, share = g.join(values), g.join(share)
    channels = values.shape[3]
    weight = np.r_[np.full(8, 12.0), np.ones(channels - 8)].reshape(-1, 1, 1, 1)
    values = g.emit("Div", [g.convolve(values, weight, group=channels), g.clip(share, 1e-4)], values.shape)
    values = g.emit("Sqrt", [g.clip(values, 1e-6, 1e3)], values.shape)
    centred = g.convolve(values, np.full((channels, 1, 1, 1), 1 / HAND_LENGTH),
                         -CENTRE * CHANNEL_MEANS / HAND_LENGTH, group=channels)
    # A field that the photo hardly touches says nothing.
    counts = g.clip(g.convolve(share, np.full((channels, 1, 1, 1), 20.0), group=channels))
    return g.flatten(g.emit("Mul", [centred, counts], centred.shape))


def projection(weights):
    """The directions in which the last layer varies most, taken from its own weights."""
    left, _, _ = np.linalg.svd(weights.reshape(-1, weights.shape[-1]).T, full_matrices=False)
    return left[:, :NETWORK].T


def over_photo(g, plane, mask):
    """The mean over the photo without its border."""
    covered = g.emit("Mul", [plane, mask], plane.shape)
    return g.emit("Div", [g.mean(covered), g.clip(g.mean(mask), 1e-4)], [1, plane.shape[3]])


def detail(g, luminance, frame):
    """Fine detail in the sharpest field, and the negative of that in the smoothest, where only noise is left."""
    laplace = np.array([[0, -1, 0], [-1, 4, -1], [0, -1, 0]]).reshape(1, 1, 3, 3) / 4
    found = g.convolve(luminance, laplace)
    mask = frame.mask(2, 1)
    found = g.emit("Mul", [g.emit("Abs", [found], found.shape), mask], found.shape)
    share = g.pool("AveragePool", mask, 28, 14)
    found = g.emit("Div", [g.pool("AveragePool", found, 28, 14), g.clip(share, 1e-4)], share.shape)
    # Fields that the photo doesn't fill count neither as sharp nor as smooth.
    fields = g.join([found, g.clip(g.convolve(share, np.full((1, 1, 1, 1), -4.0), np.array([3.0])))])
    both = g.convolve(fields, np.array([[1, -1], [-1, -1]]).reshape(2, 2, 1, 1))
    return g.flatten(g.pool("MaxPool", both, both.shape[1], 1))


def aesthetic(g, rgb, frame):
    """Six plain measurements, each 0 to 1: a check of technique that knows nothing of moment or composition."""
    planes = g.convolve(rgb, COLOURS.reshape(3, 3, 1, 1))
    mask = frame.mask(1, 3)
    first = over_photo(g, planes, mask)
    second = over_photo(g, g.emit("Mul", [planes, planes], planes.shape), mask)
    spread = g.emit("Sub", [second, g.emit("Mul", [first, first], first.shape)], first.shape)
    spread = g.emit("Sqrt", [g.clip(spread, 1e-6)], first.shape)
    luminance = g.convolve(rgb, np.reshape(LUMINANCE, (1, 3, 1, 1)))
    # Blocked shadows by luminance, burnt lights by each colour.
    ends = g.convolve(rgb, np.vstack([-40 * COLOURS[0], 15 * np.eye(3)]).reshape(4, 3, 1, 1),
                      np.array([1.6, -14.1, -14.1, -14.1]))
    ends = over_photo(g, g.clip(ends), frame.mask(1, 4))
    row = g.join([first, spread, ends, detail(g, luminance, frame)])
    measured = g.clip(g.dense(row, np.array([
        # means: luminance and colours | spreads of the same | dark, burnt red, green, blue | sharpest, -smoothest
        [1 / .30, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0],         # not too dark
        [-1 / .30, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0],        # not too light
        [0, 0, 0, 1 / .22, 0, 0, 0, 0, 0, 0, 0, 0],         # contrast
        [0, 0, 0, 0, 2.5, 2.5, 0, 0, 0, 0, 0, 0],           # colour
        [0, 0, 0, 0, 0, 0, -3, -1, -1, -1, 0, 0],           # nothing blocked or burnt
        [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1 / .05, 1 / .05],   # something is sharper than the rest
    ]), np.array([-0.1, 2.6, 0, 0, 1, 0])))
    # Photos reach 0.4 to 1 of the weighed sum; the scoring expects 4 to 6.5.
    weights = np.array([[0.14, 0.14, 0.16, 0.12, 0.18, 0.26]])
    return g.dense(measured, weights * 2.5 / 0.6, np.array([4 - 0.4 * 2.5 / 0.6]))


def build(source):
    g = Graph(SIZE)
    rgb = colours(g, g.image)
    frame = Frame(g, rgb)
    soft = soften(g, rgb)
    network = Translator(source, g, soft)
    scene = g.flatten(network.value(PREDICT + "Logits/AvgPool"))
    matrix = projection(network.weights[PREDICT + "Conv_1/Conv2D_weights"])
    scene = g.dense(scene, matrix / NETWORK_LENGTH, np.zeros(NETWORK))
    return g.model({"embedding": g.join([scene, handmade(g, soft, frame)]), "aesthetic": aesthetic(g, rgb, frame)})
