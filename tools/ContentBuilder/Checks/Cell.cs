namespace Hufu.ContentBuilder.Checks;

/// <summary>A cell of a design table with its position. Lines and columns are counted from 1.</summary>
internal readonly record struct Cell(Sheet Sheet, int Line, int Column, string Text)
{
    /// <summary>The elements if the cell contains a list, otherwise its single value.</summary>
    public IEnumerable<string> Pieces => Text.Length == 0 ? [] : Text.Split(',');
}
