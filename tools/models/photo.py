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
    for operation, values in (("Mul", STD), ("Add", MEAN)):
        x = g.emit(operation, [x, g.constant(values.reshape(1, 3, 1, 1))], x.shape)
    return x


def soften(g, x, sigma=1.2, radius=3):
    """Slight blur, so that a soft frame of a burst stays close to its sharp neighbours."""
    line = np.exp(-np.arange(-radius, radius + 1) ** 2 / (2 * sigma ** 2))
    line /= line.sum()
    across = g.convolve(x, np.eye(3)[:, :, None, None] * line, beside=16)
    both = g.convolve(across, np.tile(line[:, None], (48, 1, 1, 1)), group=48)
    return g.in_rows(both, 16)


def strength(g, x):
    """Without the sign; other than Abs, this becomes a part of the convolution before it."""
    return g.emit("LeakyRelu", [x], x.shape, alpha=-1.0)


class Frame:
    """The part of the square that the photo fills: rows and columns that aren't all of the border's colour."""

    def __init__(self, g, image):
        self.g = g
        levels = 255 * np.vstack([np.diag(STD), np.zeros(3)])[:, :, None, None]
        away = strength(g, g.convolve(image, levels, 255 * np.append(MEAN - BORDER, 0), beside=4))
        rows, columns = (g.pool("MaxPool", away, window) for window in ((1, SIZE // 4), (SIZE, 1)))
        # From half a level on it is another colour.
        self.rows = g.clip(g.convolve(rows, np.full((1, 16, 1, 1), 2.0), np.array([-0.5])))
        columns = g.convolve(columns, np.tile(2 * np.eye(4), 4)[:, :, None, None], np.full(4, -0.5))
        self.columns = g.in_rows(g.clip(columns), 4)

    def mask(self, inset, step=1):
        """1 where everything within `inset` pixels belongs to the photo, else 0: a value for each step."""
        size, length, bias = SIZE // step, 2 * inset + 1, np.array([-2.0 * inset])
        rows = self.g.convolve(self.rows, np.ones((1, 1, length, 1)), bias, steps=(step, 1))
        # The columns once for each row, which are channels here: both OpenCV and ONNX Runtime multiply these by a list.
        columns = self.g.convolve(self.columns, np.ones((size, 1, 1, length)), np.repeat(bias, size), steps=(1, step))
        rows = self.g.reshape(self.g.clip(rows), 1, 1, size)
        return self.g.reshape(self.g.emit("Mul", [self.g.clip(columns), rows], columns.shape), size, size, 1)


def within(g, planes, mask):
    """The planes with 0 outside of the photo; they may hold several pixels side by side."""
    beside = mask.shape[2] // planes.shape[2]
    covers = g.convolve(mask, np.ones((planes.shape[3] // beside, 1, 1, 1)), beside=beside)
    return g.emit("Mul", [planes, covers], planes.shape)


# From four planes with four pixels side by side: the mean of these.
MERGED = np.kron(np.eye(4), np.full((1, 4), 1 / 4))


def edges(g, rgb, wavelength, radius=4):
    """Strength of edges in four directions."""
    at = np.arange(-radius, radius + 1)
    bell = np.exp(-at ** 2 / (2 * (radius / 2) ** 2))
    straight = 2 * np.pi * at / wavelength
    slanted = straight / np.sqrt(2)
    # Each wave is the sum of one or two products of a line across and a line down.
    across = np.array([np.sin(straight), np.ones(len(at)), np.sin(slanted), np.cos(slanted)]) * bell
    down = np.array([np.ones(len(at)), np.sin(straight), np.cos(slanted), np.sin(slanted)]) * bell
    waves = np.array([[1, 0, 0, 0], [0, 0, 1, 1], [0, 1, 0, 0], [0, 0, -1, 1]])
    waves = waves / np.abs(np.einsum("wp,pv,pu->wvu", waves, down, across)).sum((1, 2))[:, None]
    found = g.convolve(rgb, np.einsum("pu,c->pcu", across, LUMINANCE)[:, :, None], beside=4)
    found = g.convolve(found, np.repeat(down, 4, axis=0)[:, None, :, None], group=16)
    return strength(g, g.convolve(found, np.kron(waves, np.eye(4))[:, :, None, None]))


def histogram(g, rgb):
    """How far each pixel has passed each step of luminance and of the colour axes, and how that makes a soft histogram:
    what falls to a step has passed the one before, but not this one.
    """
    kernel, bias, falls = np.zeros((32, 3, 1, 1)), np.zeros(32), []
    at = 0
    for axis, steps, width in ((0, np.linspace(0, 1, 9), 0.125), (1, np.linspace(-.35, .35, 8), 0.1),
                               (2, np.linspace(-.35, .35, 8), 0.1)):
        end = at + len(steps)
        kernel[at:end + 1, :, 0, 0] = COLOURS[axis] / width
        bias[at:end + 1] = -np.append(steps[0] - width, steps) / width
        falls.append(np.eye(32)[at:end] - np.eye(32)[at + 1:end + 1])
        at = end + 1
    return g.clip(g.convolve(rgb, kernel, bias)), np.vstack(falls)


def fields(g, planes, merged, mask):
    """Means over a 4 x 4 grid, merged to fewer, and which share of each field the photo fills."""
    means, share = (g.pool("AveragePool", x, [side // 4 for side in x.shape[1:3]])
                    for x in (within(g, planes, mask), mask))
    return g.convolve(means, merged[:, :, None, None]), g.convolve(share, np.ones((len(merged), 1, 1, 1)))


def handmade(g, rgb, frame):
    """Edges and colours, each averaged over the photo's share of the fields of a 4 x 4 grid."""
    half = g.pool("AveragePool", rgb, (2, 2))
    values, share = zip(fields(g, edges(g, rgb, 6.0), MERGED, frame.mask(7)),
                        fields(g, edges(g, half, 6.5), MERGED, frame.mask(12, 2)),
                        fields(g, *histogram(g, half), frame.mask(3, 2)))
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


def detail(g, rgb, mask):
    """Fine detail in the sharpest field, and the negative of that in the smoothest, where only noise is left."""
    laplace = np.array([[0, -1, 0], [-1, 4, -1], [0, -1, 0]]) / 4
    found = strength(g, g.convolve(rgb, np.einsum("c,vu->cvu", LUMINANCE, laplace)[None], beside=14))
    # Fields of 28 x 28 pixels that overlap by half.
    found = g.pool("AveragePool", within(g, found, mask), (28, 2), (14, 1))
    share = g.pool("AveragePool", mask, (28, 28), (14, 14))
    found = g.convolve(found, np.full((1, 14, 1, 1), 1 / 14))
    found = g.emit("Div", [found, g.clip(share, 1e-4)], share.shape)
    # Fields that the photo doesn't fill count neither as sharp nor as smooth.
    fields = g.join([found, g.clip(g.convolve(share, np.full((1, 1, 1, 1), -4.0), np.array([3.0])))])
    both = g.convolve(fields, np.array([[1, -1], [-1, -1]]).reshape(2, 2, 1, 1))
    return g.flatten(g.pool("MaxPool", both, both.shape[1:3]))


def aesthetic(g, rgb, frame):
    """Six plain measurements, each 0 to 1: a check of technique that knows nothing of moment or composition."""
    mask = frame.mask(1)
    # Luminance, the two colour axes, and 1, whose mean is the photo's share of the square.
    planes = np.vstack([COLOURS, np.zeros(3)])[:, :, None, None]
    planes = within(g, g.convolve(rgb, planes, np.array([0, 0, 0, 1]), beside=4), mask)
    # Blocked shadows by luminance, burnt lights by each colour.
    ends = np.vstack([-40 * COLOURS[0], 15 * np.eye(3)])[:, :, None, None]
    ends = within(g, g.clip(g.convolve(rgb, ends, np.array([1.6, -14.1, -14.1, -14.1]), beside=4)), mask)
    squares = g.emit("Mul", [planes, planes], planes.shape)
    first, second, ends = (g.dense(g.mean(x), MERGED, np.zeros(4)) for x in (planes, squares, ends))
    share = g.clip(g.dense(first, np.tile([0, 0, 0, 1], (4, 1)), np.zeros(4)), 1e-4)
    first, second, ends = (g.emit("Div", [x, share], x.shape) for x in (first, second, ends))
    spread = g.emit("Sub", [second, g.emit("Mul", [first, first], first.shape)], first.shape)
    spread = g.emit("Sqrt", [g.clip(spread, 1e-6)], first.shape)
    row = g.join([first, spread, ends, detail(g, rgb, frame.mask(2))])
    measured = g.clip(g.dense(row, np.array([
        # means: luminance, colours, 1 | spreads of the same | dark, burnt red, green, blue | sharpest, -smoothest
        [1 / .30, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0],        # not too dark
        [-1 / .30, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0],       # not too light
        [0, 0, 0, 0, 1 / .22, 0, 0, 0, 0, 0, 0, 0, 0, 0],        # contrast
        [0, 0, 0, 0, 0, 2.5, 2.5, 0, 0, 0, 0, 0, 0, 0],          # colour
        [0, 0, 0, 0, 0, 0, 0, 0, -3, -1, -1, -1, 0, 0],          # nothing blocked or burnt
        [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1 / .05, 1 / .05],  # something is sharper than the rest
    ]), np.array([-0.1, 2.6, 0, 0, 1, 0])))
    # Photos reach 0.4 to 1 of the weighed sum; the scoring expects 4 to 6.5.
    weights = np.array([[0.14, 0.14, 0.16, 0.12, 0.18, 0.26]])
    return g.dense(measured, weights * 2.5 / 0.6, np.array([4 - 0.4 * 2.5 / 0.6]))


def build(source):
    g = Graph(SIZE)
    rgb = colours(g, g.image)
    frame = Frame(g, g.image)
    soft = soften(g, rgb)
    network = Translator(source, g, soft)
    scene = g.flatten(network.value(PREDICT + "Logits/AvgPool"))
    matrix = projection(network.weights[PREDICT + "Conv_1/Conv2D_weights"])
    scene = g.dense(scene, matrix / NETWORK_LENGTH, np.zeros(NETWORK))
    return g.model({"embedding": g.join([scene, handmade(g, soft, frame)]), "aesthetic": aesthetic(g, rgb, frame)})
