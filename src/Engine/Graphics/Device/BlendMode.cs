namespace Hufu.Engine;

/// <summary>How a drawn color is combined with the color behind it.</summary>
internal enum BlendMode
{
    Opaque,
    Alpha,
    Add,
    Multiply,
}
