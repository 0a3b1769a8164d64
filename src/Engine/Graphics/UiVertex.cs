using System.Numerics;
using System.Runtime.InteropServices;

namespace Hufu.Engine;

/// <summary>
/// A vertex of the interface: its position in the panel's coordinates, texture coordinates (0,0 is the lower left corner of the picture, 1,1 the
/// upper right one) and packed color.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct UiVertex(Vector3 Position, Vector2 Uv, uint Color);
