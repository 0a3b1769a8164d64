namespace Hufu.Engine;

/// <summary>Where shaders find the parts of a vertex.</summary>
internal static class VertexSlot
{
    public const uint Position = 0;
    public const uint Uv = 1;
    public const uint Color = 2;
    public const uint Normal = 3;
    public const uint Tangent = 4;
}
