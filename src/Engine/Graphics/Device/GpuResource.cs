namespace Hufu.Engine;

/// <summary>The kinds of resources that can be freed on the graphics device.</summary>
internal enum GpuResource
{
    Texture,
    Buffer,
    VertexArray,
    Framebuffer,
    Renderbuffer,
}
