"""How far an eye is open, from what the first layers of the eye network see."""
import pathlib

import numpy as np
import onnx
from onnx import helper, numpy_helper

LAYER = "122"


def opening(source):
    """Input "input" as for the eye network. Output "opening" [1, 1, 1, 1]: about 0 for closed eyes and 1 for open ones,
    but only frames of the same person compare well. Its weights come from train-eyes."""
    model = onnx.load(str(source))
    weight = np.load(pathlib.Path(__file__).with_name("eyes.npz"))["weight"]
    last = next(i for i, node in enumerate(model.graph.node) if LAYER in node.output)
    nodes = [*model.graph.node[:last + 1],
             helper.make_node("Conv", [LAYER, "opening_weight"], ["opening"], kernel_shape=weight.shape[2:])]
    used = {name for node in nodes for name in node.input}
    weights = [value for value in model.graph.initializer if value.name in used]
    weights.append(numpy_helper.from_array(weight, "opening_weight"))
    output = helper.make_tensor_value_info("opening", onnx.TensorProto.FLOAT, [1, 1, 1, 1])
    graph = helper.make_graph(nodes, "opening", [model.graph.input[0]], [output], weights)
    return helper.make_model(graph, opset_imports=model.opset_import, producer_name="pytorch",
                             ir_version=model.ir_version)
