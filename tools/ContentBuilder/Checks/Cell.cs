namespace Hufu.ContentBuilder.Checks;

/// <summary>A cell of a design file with its place, both counted from 1.</summary>
internal readonly record struct Cell(Sheet Sheet, int Line, int Column, string Text)
{
    /// <summary>The pieces of a list, or the one value.</summary>
    public IEnumerable<string> Pieces => Text.Length == 0 ? [] : Text.Split(',');
}
