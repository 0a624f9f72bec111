"""Builds ONNX files in the dialect that OpenCV 4.6 reads."""
import numpy as np
import onnx
from onnx import TensorProto, helper, numpy_helper


class Tensor:
    """A value known only when the network runs; its shape is [1, height, width, channels] or [1, values]."""

    def __init__(self, name, shape):
        self.name, self.shape = name, [int(size) for size in shape]


class Graph:
    def __init__(self, size):
        self.nodes, self.weights = [], []
        self.image = Tensor("image", [1, size, size, 3])

    def constant(self, value, kind=np.float32):
        name = f"c{len(self.weights)}"
        self.weights.append(numpy_helper.from_array(np.ascontiguousarray(value, kind), name))
        return name

    def emit(self, operation, inputs, shape, **attributes):
        names = [value.name if isinstance(value, Tensor) else value for value in inputs]
        name = f"t{len(self.nodes)}"
        self.nodes.append(helper.make_node(operation, names, [name], name=f"{operation}_{name}", **attributes))
        return Tensor(name, shape)

    def convolve(self, x, kernel, bias=None, group=1, stride=1, pad=None):
        """The kernel's axes: output, input, height, width."""
        outputs, _, height, width = kernel.shape
        pad = height // 2 if pad is None else pad
        size = [(n + 2 * pad - k) // stride + 1 for n, k in zip(x.shape[1:3], (height, width))]
        inputs = [x, self.constant(kernel)] + ([self.constant(bias)] if bias is not None else [])
        return self.emit("Conv", inputs, [1, *size, outputs], kernel_shape=[height, width], pads=[pad] * 4,
                         strides=[stride, stride], group=group)

    def dense(self, x, matrix, bias):
        return self.emit("Gemm", [x, self.constant(matrix), self.constant(bias)], [1, len(matrix)], transB=1)

    def clip(self, x, low=0.0, high=1.0):
        return self.emit("Clip", [x], x.shape, min=low, max=high)

    def pool(self, kind, x, size, stride):
        count = [(n - size) // stride + 1 for n in x.shape[1:3]]
        return self.emit(kind, [x], [1, *count, x.shape[3]], kernel_shape=[size, size], strides=[stride, stride],
                         pads=[0, 0, 0, 0])

    def flatten(self, x):
        return self.emit("Flatten", [x], [1, int(np.prod(x.shape))], axis=1)

    def mean(self, x):
        return self.flatten(self.emit("GlobalAveragePool", [x], [1, 1, 1, x.shape[3]]))

    def join(self, parts):
        shape = [*parts[0].shape[:-1], sum(part.shape[-1] for part in parts)]
        return self.emit("Concat", parts, shape, axis=1)

    def model(self, outputs):
        described = []
        for name, value in outputs.items():
            self.nodes.append(helper.make_node("Identity", [value.name], [name]))
            shape = [value.shape[i] for i in (0, 3, 1, 2)] if len(value.shape) == 4 else value.shape
            described.append(helper.make_tensor_value_info(name, TensorProto.FLOAT, shape))
        size = self.image.shape[1]
        image = helper.make_tensor_value_info("image", TensorProto.FLOAT, [1, 3, size, size])
        graph = helper.make_graph(self.nodes, "network", [image], described, self.weights)
        # OpenCV 4.6 reads Clip only with attributes (operator set 9), and a linear Upsample with half-pixel centres
        # only from the producer "pytorch".
        model = helper.make_model(graph, opset_imports=[helper.make_opsetid("", 9)], producer_name="pytorch")
        model.ir_version = 4
        onnx.checker.check_model(model)
        return model
