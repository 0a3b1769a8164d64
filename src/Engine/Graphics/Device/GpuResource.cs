namespace Hufu.Engine;

/// <summary>What can be given back to the graphics card.</summary>
internal enum GpuResource
{
    Texture,
    Buffer,
    VertexArray,
    Framebuffer,
    Renderbuffer,
}
