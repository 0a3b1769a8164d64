namespace Hufu.ContentBuilder.Checks;

/// <summary>A fault in the content.</summary>
/// <param name="File">Path relative to the content folder.</param>
/// <param name="Line">Line number from 1, or 0 if the fault concerns the whole file.</param>
/// <param name="Column">Number of the cell in the line from 1, or 0 if the fault concerns the whole line.</param>
public readonly record struct ContentFault(string File, int Line, int Column, string Message)
{
    public override string ToString() => $"{File}({Line},{Column}): {Message}";
}
