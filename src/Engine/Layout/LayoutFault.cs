namespace Hufu.Engine;

/// <summary>A mistake in a layout file, told with its file and line.</summary>
public sealed class LayoutFault(string file, int line, string text) : Exception($"{file}:{line}: {text}")
{
    public string File { get; } = file;

    public int Line { get; } = line;
}
