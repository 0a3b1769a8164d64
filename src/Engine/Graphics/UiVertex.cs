using System.Numerics;
using System.Runtime.InteropServices;

namespace Hufu.Engine;

/// <summary>
/// A corner of interface geometry: place in its panel's space, place in the texture (0,0 is the picture's lower left
/// corner, 1,1 its upper right one), packed color.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct UiVertex(Vector3 Position, Vector2 Uv, uint Color);
