"""Makes a network ready for ONNX Runtime, which takes the files more literally than OpenCV."""
import numpy as np
import onnx
from onnx import helper, numpy_helper, version_converter


def half_pixels(model):
    """Linear enlarging from pixel centres; the older operator means something else outside OpenCV."""
    model = version_converter.convert_version(model, 11)
    for node in model.graph.node:
        if node.op_type == "Resize":
            kept = [a for a in node.attribute if a.name != "coordinate_transformation_mode"]
            del node.attribute[:]
            node.attribute.extend([*kept, helper.make_attribute("coordinate_transformation_mode", "half_pixel")])
    return without_clip(model)


def without_clip(model):
    """Clip(x, 0, most) = Relu(x) - Relu(x - most): OpenCV knows the newer form of Clip not yet."""
    nodes = []
    for node in model.graph.node:
        if node.op_type != "Clip":
            nodes.append(node)
            continue
        (x, _, most), y = node.input, node.output[0]
        nodes += [helper.make_node("Relu", [x], [f"{y}_positive"]), helper.make_node("Sub", [x, most], [f"{y}_beyond"]),
                  helper.make_node("Relu", [f"{y}_beyond"], [f"{y}_excess"]),
                  helper.make_node("Sub", [f"{y}_positive", f"{y}_excess"], [y])]
    del model.graph.node[:]
    model.graph.node.extend(nodes)
    return model


def without_prelu(model):
    """PRelu(x) = a x + (1 - a) Relu(x): the convolutions keep their fast memory layout through these."""
    graph = model.graph
    values = {value.name: numpy_helper.to_array(value) for value in graph.initializer}
    values |= {n.output[0]: numpy_helper.to_array(n.attribute[0].t) for n in graph.node if n.op_type == "Constant"}
    nodes = []
    for node in graph.node:
        if node.op_type != "PRelu":
            nodes.append(node)
            continue
        (x, slope), y = node.input, node.output[0]
        for name, factor in ((f"{y}_a", values[slope]), (f"{y}_b", 1 - values[slope])):
            graph.initializer.append(numpy_helper.from_array(factor.astype(np.float32), name))
        nodes += [helper.make_node("Relu", [x], [f"{y}_positive"]),
                  helper.make_node("Mul", [f"{y}_positive", f"{y}_b"], [f"{y}_rest"]),
                  helper.make_node("Mul", [x, f"{y}_a"], [f"{y}_line"]),
                  helper.make_node("Add", [f"{y}_rest", f"{y}_line"], [y])]
    del graph.node[:]
    graph.node.extend(nodes)
    return model
