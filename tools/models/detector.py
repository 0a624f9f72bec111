"""The face detector without its table of places, which fits one picture size only; the program has that table."""
import onnx
from onnx import helper


def any_size(source):
    """Outputs faces0 to faces3 [2 x boxes] and places0 to places3 [4 x boxes], from fine to coarse."""
    model = onnx.load(str(source))
    graph = model.graph
    made_by = {output: node for node in graph.node for output in node.output}
    # Each of the heads ends in a convolution whose result is transposed for the table.
    ends = [made_by[node.input[0]] for node in graph.node if node.op_type == "Transpose"]
    if len(ends) != 8 or any(node.op_type != "Conv" for node in ends):
        raise SystemExit("models: the face detector isn't built as expected")
    names = [f"{kind}{level}" for level in range(4) for kind in ("faces", "places")]

    needed, open_ends = set(), [node.output[0] for node in ends]
    while open_ends:
        node = made_by.get(open_ends.pop())
        if node is not None and node.output[0] not in needed:
            needed.add(node.output[0])
            open_ends.extend(node.input)
    nodes = [node for node in graph.node if node.output[0] in needed]
    nodes += [helper.make_node("Identity", [end.output[0]], [name]) for end, name in zip(ends, names)]
    used = {name for node in nodes for name in node.input}
    outputs = [helper.make_tensor_value_info(name, onnx.TensorProto.FLOAT, [1, None, None, None]) for name in names]
    inputs = [value for value in graph.input if value.name in used]
    for axis, name in ((2, "height"), (3, "width")):
        inputs[0].type.tensor_type.shape.dim[axis].dim_param = name
    weights = [value for value in graph.initializer if value.name in used]
    small = helper.make_graph(nodes, "faces", inputs, outputs, weights)
    return helper.make_model(small, opset_imports=model.opset_import, producer_name="pytorch",
                             ir_version=model.ir_version)
