namespace Hufu.Engine;

/// <summary>How a drawn color meets what is already there.</summary>
internal enum BlendMode
{
    Opaque,
    Alpha,
    Add,
    Multiply,
}
