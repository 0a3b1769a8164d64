namespace Hufu.ContentBuilder.Checks;

/// <summary>One thing wrong in the content.</summary>
/// <param name="File">The path below the content folder.</param>
/// <param name="Line">The line, from 1; 0 stands for the whole file.</param>
/// <param name="Column">The cell in the line, from 1; 0 stands for the whole line.</param>
/// <param name="Message">What is wrong.</param>
public readonly record struct ContentFault(string File, int Line, int Column, string Message)
{
    public override string ToString() => $"{File}({Line},{Column}): {Message}";
}
