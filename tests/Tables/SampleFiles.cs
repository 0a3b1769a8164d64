/*
 * Feeds tables from a dictionary instead of the disk, with texts given by a test or rows generated
 * to suit each column's type.
 */
namespace Hufu.Tables.Tests;

/// <summary>Table files in memory. They are written by the test or generated from a table's columns.</summary>
internal sealed class SampleFiles : ITableSource
{
    private readonly Dictionary<string, string> texts = [];

    public SampleFiles Add(string variant, string file, string text)
    {
        // A second text for the same variant and file replaces the first.
        texts[$"{variant}/{file}"] = text;
        return this;
    }

    public SampleFiles AddRows(IDesignTable table, int rows)
    {
        // The header goes first and uses the same column order as the cells below it.
        var header = string.Join('\t', table.Columns.Select(column => column.Name));
        var lines = Enumerable.Range(1, rows).Select(row => string.Join('\t', table.Columns.Select(column => Cell(column, row))));
        return Add("default", table.FileName, string.Join("\r\n", lines.Prepend(header)) + "\r\n");
    }

    public string? Read(string variant, string file) => texts.GetValueOrDefault($"{variant}/{file}");

    /// <summary>
    /// Values depend on the row number, so rows can be told apart: row 2 gives "2,2" for int[],
    /// "2.5" for float and "2 * 2" for a formula. Bools and enums stay the same in each row.
    /// </summary>
    private static string Cell(TableColumn column, int row) => column.Type switch
    {
        "text" => $"{column.Name}#{row}",
        "text[]" => $"a,b{row}",
        "int[]" or "float[]" => $"{row},2",
        "float" => $"{row}.5",
        "bool" => "1",
        "enum" => "0",
        "enum[]" => "0,1",
        "formula" => $"{row} * 2",
        _ => row.ToString(),
    };
}
