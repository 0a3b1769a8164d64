namespace Hufu.Engine;

/// <summary>A white picture, for shapes that are only colored.</summary>
internal static class Blank
{
    public static Texture Texture { get; } = new(2, 2, [.. Enumerable.Repeat((byte)255, 16)]) { Name = "white" };
}
