"""Networks that tell the areas of a photo apart: sky and vegetation, the skin of faces, and what stands out.

The first two read the features of a network that knows a thousand things. What turns those into maps is small and was
trained for this program: heads.npz.
"""
import pathlib

import numpy as np
import onnx
from graph import Graph
from onnx import helper
from tensorflow import Translator

PREFIX = "StatefulPartitionedCall/model/"
# The features at 1/4, 1/8, 1/16 and 1/32 of the picture's size.
STAGES = ["stack_1/block_1/add/add", "stack_2/block_1/add/add", "stack_4/block_2/add/add",
          "stack_6/block_0/project_bn/FusedBatchNormV3"]
SIZE = 384


class EfficientNet(Translator):
    def translate(self, node):
        names = [name for name in node.get("input", []) if not name.startswith("^")]
        operation = node["op"]
        if operation in ("Shape", "StridedSlice", "Pack"):
            return np.zeros(1, np.int64)  # they only tell the shape of a value that is known without them
        if operation in ("BroadcastTo", "Reshape"):
            return self.value(names[0])
        if operation == "Mean":
            x = self.value(names[0])
            return self.graph.emit("GlobalAveragePool", [x], [1, 1, 1, x.shape[3]])
        if operation == "Sub":
            return self.arithmetic("Add", self.value(names[0]), [-self.value(names[1])])
        if operation == "RealDiv":
            return self.arithmetic("Mul", self.value(names[0]), [1 / self.value(names[1])])
        if operation == "_FusedMatMul":
            x, matrix, bias = map(self.value, names)
            return self.graph.dense(self.graph.flatten(x), matrix.T, bias.reshape(-1))
        if operation == "Softmax":
            x = self.value(names[0])
            return self.graph.emit("Softmax", [x], x.shape, axis=1)
        return super().translate(node)


def features(source):
    """Input "image": SIZE x SIZE, RGB 0..1. Outputs at a quarter of that size, 0..1: "scene" (sky, vegetation) of a
    whole photo, "face" (skin) of the surroundings of a face. Output "topics", 0..1: whether there are buildings, people,
    water, water all around, flowers.
    """
    heads = np.load(pathlib.Path(__file__).with_name("heads.npz"))
    graph = Graph(SIZE)
    network = EfficientNet(source, graph, graph.image)
    quarter, eighth, sixteenth, last = [network.value(PREFIX + name) for name in STAGES]

    def larger(x, factor):
        shape = [1, x.shape[1] * factor, x.shape[2] * factor, x.shape[3]]
        return graph.emit("Upsample", [x, graph.constant([1, 1, factor, factor])], shape, mode="linear")

    def join(total, *parts):
        for part in parts:
            total = graph.emit("Add", [total, part], total.shape)
        return graph.emit("Relu", [total], total.shape)

    def head(kind):
        def layer(x, name):
            bias = heads[f"{kind} {name} bias"] if f"{kind} {name} bias" in heads else None
            return graph.convolve(x, heads[f"{kind} {name} weight"].astype(np.float32), bias)

        x = join(layer(eighth, "c"), larger(layer(sixteenth, "b"), 2), larger(layer(last, "a"), 4))
        x = join(layer(quarter, "e"), larger(layer(x, "d"), 2))
        x = layer(x, "g")
        return graph.emit("Sigmoid", [x], x.shape)

    known = graph.flatten(network.value(PREFIX + "top_pool/Mean"))
    topics = graph.dense(known, heads["topic weight"].astype(np.float32), heads["topic bias"])
    return graph.model({"scene": head("scene"), "face": head("face"),
                        "topics": graph.emit("Sigmoid", [topics], topics.shape)})


def topics(source):
    """Input "image": a whole photo squeezed to 224 x 224, RGB 0..1. Outputs: "classes", the thousand things that the network
    knows, which add up to 1, and "more", 0..1: buildings, people, water, water all around, flowers.
    """
    heads = np.load(pathlib.Path(__file__).with_name("heads.npz"))
    graph = Graph(224)
    network = EfficientNet(source, graph, graph.image)
    known = graph.flatten(network.value(PREFIX + "top_pool/Mean"))
    more = graph.dense(known, heads["topic weight"].astype(np.float32), heads["topic bias"])
    return graph.model({"classes": network.value(PREFIX + "probs/Softmax"),
                        "more": graph.emit("Sigmoid", [more], more.shape)})


def subject(source):
    """What stands out. Input "image": 320 x 320, RGB, normalised. Output "mask": 0..1, only the finest of its seven."""
    model = onnx.load(str(source))
    graph = model.graph
    names = {"input.1": "image", "1959": "mask"}
    wanted, kept = {"mask"}, []
    for node in reversed(graph.node):
        node.input[:] = [names.get(name, name) for name in node.input]
        node.output[:] = [names.get(name, name) for name in node.output]
        if wanted & set(node.output):
            wanted |= set(node.input)
            kept.append(node)
    if "image" not in wanted:
        raise SystemExit("models: the network for subjects isn't built as expected")
    del graph.node[:], graph.input[:], graph.output[:]
    graph.node.extend(reversed(kept))
    graph.input.append(helper.make_tensor_value_info("image", onnx.TensorProto.FLOAT, [1, 3, 320, 320]))
    graph.output.append(helper.make_tensor_value_info("mask", onnx.TensorProto.FLOAT, [1, 1, 320, 320]))
    return model
