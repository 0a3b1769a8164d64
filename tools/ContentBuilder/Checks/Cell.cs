namespace Hufu.ContentBuilder.Checks;

/// <summary>A cell of a design table. <c>Line</c> and <c>Column</c> are counted from 1.</summary>
internal readonly record struct Cell(Sheet Sheet, int Line, int Column, string Text)
{
    /// <summary>The values of a cell that contains a list separated by commas. A cell without commas has one value.</summary>
    public IEnumerable<string> Pieces => Text.Length == 0 ? [] : Text.Split(',');
}
