namespace Hufu.Engine;

/// <summary>The attribute locations that all shaders use for vertex data.</summary>
internal static class VertexSlot
{
    public const uint Position = 0;
    public const uint Uv = 1;
    public const uint Color = 2;
    public const uint Normal = 3;
    public const uint Tangent = 4;
}
