"""Turns a TensorFlow.js network into ONNX: a fixed input size, and just the operations that our networks use."""
import base64
import json
import math
import re

import numpy as np
from graph import Graph, Tensor

TOKEN = re.compile(r'"(?:[^"\\]|\\.)*"|!0|!1|void 0|[A-Za-z_$][\w$]*|-?\d*\.?\d+(?:[eE][-+]?\d+)?|[{}\[\]:,]')
WORDS = {"!0": "true", "!1": "false", "void 0": "null", "true": "true", "false": "false", "null": "null"}


def exported(file):
    """The value behind 'exports=' in a minified module: a text or an object."""
    text = file.read_text(encoding="utf-8")
    text = text[text.rindex("exports=") + 8:]
    out, depth = [], 0
    for match in TOKEN.finditer(text):
        token = match.group()
        if token in "{[":
            depth += 1
        elif token in "}]":
            depth -= 1
        elif token[0] in ".-0123456789":
            token = repr(float(token)) if "." in token or "e" in token.lower() else token
        elif token[0] != '"' and token not in ":,":
            token = WORDS.get(token, f'"{token}"')
        out.append(token)
        if depth == 0:
            break
    return json.loads("".join(out))


def load(source):
    """Nodes by name and weights by name, from model.json or from a folder of modules."""
    if source.is_dir():
        model = exported(source / "model.min.js")
        data = b"".join(base64.b64decode(exported(file)) for file in sorted(source.glob("group*")))
    else:
        model = json.loads(source.read_text(encoding="utf-8"))
        data = b"".join((source.parent / path).read_bytes()
                        for group in model["weightsManifest"] for path in group["paths"])
    weights, at = {}, 0
    for entry in (entry for group in model["weightsManifest"] for entry in group["weights"]):
        packed = entry.get("quantization", {})
        kind = np.dtype(packed.get("dtype", entry["dtype"]).replace("bool", "uint8"))
        count = int(np.prod(entry["shape"]))
        value = np.frombuffer(data, kind, count, at)
        at += count * kind.itemsize
        if "scale" in packed:
            value = value * np.float64(packed["scale"]) + packed["min"]
        whole = entry["dtype"].startswith("int")
        weights[entry["name"]] = value.astype(np.int64 if whole else np.float32).reshape(entry["shape"])
    if at != len(data):
        raise SystemExit(f"models: {source.name} has {len(data)} bytes of weights, {at} were expected")
    return {node["name"]: node for node in model["modelTopology"]["node"]}, weights


class Translator:
    def __init__(self, source, graph, image):
        self.source, self.graph, self.done = source.name, graph, {}
        self.nodes, self.weights = load(source)
        start = next(node["name"] for node in self.nodes.values() if node["op"] == "Placeholder")
        self.done[start] = image

    def value(self, name):
        """A node's result: an array when it never changes, else a Tensor."""
        name = name.partition(":")[0]
        if name not in self.done:
            node = self.nodes[name]
            self.done[name] = self.weights[name] if node["op"] == "Const" else self.translate(node)
        return self.done[name]

    def attribute(self, node, key, default=None):
        value = node.get("attr", {}).get(key, {})
        if "list" in value:
            texts = [base64.b64decode(text).decode() for text in value["list"].get("s", [])]
            return texts or [int(number) for number in value["list"].get("i", [])]
        if "s" in value:
            return base64.b64decode(value["s"]).decode()
        return value.get("b", default)

    def translate(self, node):
        x, *rest = [self.value(name) for name in node.get("input", []) if not name.startswith("^")]
        operation = node["op"]
        if operation in ("Identity", "Squeeze"):
            return self.graph.flatten(x) if operation == "Squeeze" else x
        if operation.lstrip("_") in ("Conv2D", "FusedConv2D", "DepthwiseConv2dNative", "FusedDepthwiseConv2dNative"):
            return self.convolution(node, x, *rest)
        if operation in ("Relu", "Relu6", "Sigmoid", "Prelu"):
            return self.activation(operation, x, rest)
        if operation in ("Add", "AddV2", "AddN", "Sub", "Mul"):
            return self.arithmetic(operation[:3], x, rest)
        if operation in ("AvgPool", "MaxPool"):
            return self.pooling(node, x)
        if operation == "Pad":
            around = rest[0].astype(int)
            return self.pad(x, around[1:3, 0], around[1:3, 1], channels=around[3])
        if operation == "Reshape":
            return self.graph.flatten(x)
        if operation == "ResizeBilinear":
            return self.resize(node, x, [int(size) for size in rest[0]])
        if operation == "Conv2DBackpropInput":
            return self.enlarge(node, [int(size) for size in x], *rest)
        raise SystemExit(f"models: {self.source} uses {operation}, which isn't covered")

    def window(self, node, x, kernel):
        """Steps, size of the result, and the padding before and after."""
        steps = self.attribute(node, "strides")[1:3]
        if self.attribute(node, "padding") != "SAME":
            return steps, [(n - k) // s + 1 for n, k, s in zip(x.shape[1:3], kernel, steps)], [0, 0], [0, 0]
        size = [math.ceil(n / s) for n, s in zip(x.shape[1:3], steps)]
        total = [max((o - 1) * s + k - n, 0) for o, s, k, n in zip(size, steps, kernel, x.shape[1:3])]
        return steps, size, [t // 2 for t in total], [t - t // 2 for t in total]

    def pad(self, x, before, after, value=0.0, channels=(0, 0)):
        shape = [1, *(n + b + a for n, b, a in zip(x.shape[1:3], before, after)), x.shape[3] + sum(channels)]
        return self.graph.emit("Pad", [x], shape, mode="constant", value=value,
                               pads=[0, channels[0], *before, 0, channels[1], *after])

    def convolution(self, node, x, kernel, bias=None, slope=None):
        height, width, inputs, outputs = kernel.shape
        steps, size, before, after = self.window(node, x, (height, width))
        if before != after:  # OpenCV 4.6 wants unequal padding as a step of its own
            x, before, after = self.pad(x, before, after), [0, 0], [0, 0]
        group = 1
        if "epthwise" in node["op"]:
            kernel, group, outputs = kernel.reshape(height, width, 1, -1), inputs, inputs * outputs
        weights = [self.graph.constant(kernel.transpose(3, 2, 0, 1))]
        if bias is not None:
            weights.append(self.graph.constant(bias.reshape(-1)))
        y = self.graph.emit("Conv", [x, *weights], [1, *size, outputs], kernel_shape=[height, width], strides=steps,
                            group=group, pads=before + after)
        for name in self.attribute(node, "fused_ops", []):
            y = y if name == "BiasAdd" else self.activation(name, y, [slope])
        return y

    def activation(self, name, x, rest):
        if name == "Relu6":
            return self.graph.clip(x, 0.0, 6.0)
        if name == "Prelu":
            return self.graph.emit("PRelu", [x, self.graph.constant(rest[0].reshape(-1, 1, 1))], x.shape)
        return self.graph.emit(name, [x], x.shape)

    def arithmetic(self, operation, x, rest):
        for y in rest:
            if not isinstance(x, Tensor):
                if operation == "Sub" or not isinstance(y, Tensor):
                    raise SystemExit(f"models: {self.source} changes constants, which isn't covered")
                x, y = y, x
            other = y if isinstance(y, Tensor) else self.graph.constant(y.reshape(1, -1, 1, 1))
            shape = max(x.shape, y.shape if isinstance(y, Tensor) else [], key=np.prod)
            x = self.graph.emit(operation, [x, other], shape)
        return x

    def pooling(self, node, x):
        kernel = self.attribute(node, "ksize")[1:3]
        steps, size, before, after = self.window(node, x, kernel)
        if node["op"] == "AvgPool" and kernel == x.shape[1:3]:
            return self.graph.emit("GlobalAveragePool", [x], [1, 1, 1, x.shape[3]])
        if before != after:
            x, before, after = self.pad(x, before, after, -1e30), [0, 0], [0, 0]
        kind = "AveragePool" if node["op"] == "AvgPool" else "MaxPool"
        return self.graph.emit(kind, [x], [1, *size, x.shape[3]], kernel_shape=kernel, strides=steps,
                               pads=before + after)

    def resize(self, node, x, size):
        if self.attribute(node, "half_pixel_centers"):
            scales = self.graph.constant([1, 1, size[0] / x.shape[1], size[1] / x.shape[2]])
            return self.graph.emit("Upsample", [x, scales], [1, *size, x.shape[3]], mode="linear")
        if size != [2 * x.shape[1], 2 * x.shape[2]]:
            raise SystemExit(f"models: {self.source} enlarges by another factor than 2")
        # Without half-pixel centres doubling is a fixed transposed convolution.
        kernel = np.tile(np.outer([0.5, 1, 0.5], [0.5, 1, 0.5]), (x.shape[3], 1, 1, 1))
        return self.graph.emit("ConvTranspose", [x, self.graph.constant(kernel)], [1, *size, x.shape[3]],
                               kernel_shape=[3, 3], strides=[2, 2], pads=[1, 1, 1, 1], output_padding=[1, 1],
                               group=x.shape[3])

    def enlarge(self, node, shape, kernel, x):
        height, width, outputs, _ = kernel.shape
        if [height, width] != self.attribute(node, "strides")[1:3]:
            raise SystemExit(f"models: {self.source} has overlapping transposed convolutions")
        return self.graph.emit("ConvTranspose", [x, self.graph.constant(kernel.transpose(3, 2, 0, 1))],
                               [1, *shape[1:3], outputs], kernel_shape=[height, width], strides=[height, width])


def convert(source, size, outputs):
    """outputs: the ONNX names of the wanted results and their names in the source."""
    graph = Graph(size)
    translator = Translator(source, graph, graph.image)
    return graph.model({name: translator.value(inner) for name, inner in outputs.items()})
