namespace Hufu.Engine;

/// <summary>A texture that cameras draw into; it is shown like any other picture.</summary>
public sealed class RenderTarget(int width, int height) : Texture(width, height);
