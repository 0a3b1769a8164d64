namespace Hufu.Tables;

/// <summary>One thing wrong in a design file.</summary>
/// <param name="File">The file's name without folder and ending.</param>
/// <param name="Line">The line in the file, from 1; the header is line 1.</param>
/// <param name="Column">The cell in the line, from 1.</param>
/// <param name="Message">What is wrong with it.</param>
public readonly record struct TableFault(string File, int Line, int Column, string Message)
{
    public override string ToString() => $"{File}.txt({Line},{Column}): {Message}";
}
