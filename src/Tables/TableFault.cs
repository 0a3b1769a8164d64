namespace Hufu.Tables;

/// <summary>An error in a design file.</summary>
/// <param name="File">The file's name without folder and extension.</param>
/// <param name="Line">The line number, counted from 1. The header is line 1.</param>
/// <param name="Column">The number of the cell in its line, counted from 1.</param>
public readonly record struct TableFault(string File, int Line, int Column, string Message)
{
    public override string ToString() => $"{File}.txt({Line},{Column}): {Message}";
}
