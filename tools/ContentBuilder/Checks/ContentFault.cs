namespace Hufu.ContentBuilder.Checks;

/// <summary>A fault in the content.</summary>
/// <param name="File">The path relative to the content folder.</param>
/// <param name="Line">The line number from 1, or 0 for the whole file.</param>
/// <param name="Column">The number of the cell in the line from 1, or 0 for the whole line.</param>
/// <param name="Message">Describes the fault.</param>
public readonly record struct ContentFault(string File, int Line, int Column, string Message)
{
    public override string ToString() => $"{File}({Line},{Column}): {Message}";
}
