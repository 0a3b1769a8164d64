namespace Hufu.Engine;

/// <summary>A texture that cameras can draw into. It can be shown like any other texture.</summary>
public sealed class RenderTarget(int width, int height) : Texture(width, height);
