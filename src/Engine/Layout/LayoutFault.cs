namespace Hufu.Engine;

/// <summary>An error in a layout file, with file name and line number.</summary>
public sealed class LayoutFault(string file, int line, string text) : Exception($"{file}:{line}: {text}")
{
    public string File { get; } = file;

    public int Line { get; } = line;
}
