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

    def convolve(self, x, kernel, bias=None, group=1, steps=(1, 1), beside=1):
        """The kernel's axes: output, input, height, width. The results for `beside` pixels of a row become channels,
        side by side: a convolution makes 16 channels at a time, however few are wanted.
        """
        if beside > 1:
            outputs, inputs, height, width = kernel.shape
            wide = np.zeros((outputs, beside, inputs, height, width + beside - 1))
            for place in range(beside):
                wide[:, place, :, :, place:place + width] = kernel
            kernel, steps = wide.reshape(outputs * beside, *wide.shape[2:]), (1, beside)
            bias = None if bias is None else np.repeat(bias, beside)
        outputs, _, *window = kernel.shape
        pads = [(k - s + 1) // 2 for k, s in zip(window, steps)]
        size = [(n + 2 * p - k) // s + 1 for n, p, k, s in zip(x.shape[1:3], pads, window, steps)]
        inputs = [x, self.constant(kernel)] + ([self.constant(bias)] if bias is not None else [])
        return self.emit("Conv", inputs, [1, *size, outputs], kernel_shape=window, pads=pads * 2, strides=steps,
                         group=group)

    def in_rows(self, x, beside):
        """The pixels that stand side by side as channels, in their rows again."""
        height, width, channels = x.shape[1:]
        parts = self.constant([1, channels // beside, beside, height, width], np.int64)
        x = self.emit("Transpose", [self.emit("Reshape", [x, parts], x.shape)], x.shape, perm=[0, 1, 3, 4, 2])
        return self.reshape(x, height, width * beside, channels // beside)

    def reshape(self, x, height, width, channels):
        shape = self.constant([1, channels, height, width], np.int64)
        return self.emit("Reshape", [x, shape], [1, height, width, channels])

    def dense(self, x, matrix, bias):
        return self.emit("Gemm", [x, self.constant(matrix), self.constant(bias)], [1, len(matrix)], transB=1)

    def clip(self, x, low=0.0, high=1.0):
        return self.emit("Clip", [x], x.shape, min=low, max=high)

    def pool(self, kind, x, window, steps=None):
        steps = steps or window
        size = [(n - k) // s + 1 for n, k, s in zip(x.shape[1:3], window, steps)]
        return self.emit(kind, [x], [1, *size, x.shape[3]], kernel_shape=window, strides=steps, pads=[0, 0, 0, 0])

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
