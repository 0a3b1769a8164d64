using System.Numerics;
using System.Runtime.InteropServices;

namespace Hufu.Engine;

/// <summary>What all shaders know while a camera draws, laid out as the block "Scene" in scene.glsl.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct SceneValues
{
    public Matrix4x4 ViewProjection;

    /// <summary>Where the camera is; w holds the real seconds since the start.</summary>
    public Vector4 Eye;
}
