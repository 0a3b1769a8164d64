/*
 * Times two things: loading a generated item table, and evaluating 10,000 formulas that were
 * parsed beforehand. Loading is judged against SplitByHand on the same text and may take twice as
 * long, so this limit moves with the speed of the machine. The formulas have a limit of 10 ms and
 * may not allocate at all.
 */
using System.Globalization;
using System.Text;
using Hufu.Tables;

// Measures the loading of tables and the evaluation of formulas. Ends with exit code 1 if a limit is exceeded.
const int Rows = 100_000;
const int Cells = 10_000;
const int Tries = 15;

var text = WriteItems(Rows);
var table = new ItemPropTable();
var byHand = Bench.Best(() => SplitByHand(text), Tries, between: GC.Collect);
var loading = Bench.Best(() => table.Load("default", text), Tries, between: GC.Collect);
Console.WriteLine($"{Rows} rows: split by hand {byHand.Milliseconds:F1} ms, loaded as rows {loading.Milliseconds:F1} ms");

// Each cell gets its own text through i. For i = 2 and level 30, the formula gives 30 * 2 + 900 =
// 960.
var formulas = Enumerable.Range(0, Cells).Select(i => FormulaCell.Parse($"x.Level * {i} + x:pow(x.Level, 2)")).ToArray();
var x = new Levels { Level = 30 };
var formulaTime = Bench.Best(
    () =>
    {
        foreach (var formula in formulas)
            formula.Evaluate(x);
    },
    Tries);
Console.WriteLine($"{Cells} formula cells: {formulaTime.Milliseconds:F1} ms, {formulaTime.Bytes} bytes");

return Bench.End(Bench.IsWithin(loading.Milliseconds, 2 * byHand.Milliseconds) && Bench.IsInTime(formulaTime.Milliseconds, 10) && formulaTime.Bytes == 0);

static List<string[]> SplitByHand(string text)
{
    var rows = new List<string[]>();
    using var reader = new StringReader(text);
    while (reader.ReadLine() is { } line)
        rows.Add(line.Split('\t'));
    return rows;
}

static string WriteItems(int rows)
{
    // The header and the rows go through the same columns in the same order, so each value stands
    // below its name.
    var columns = new ItemPropTable().Columns;
    var text = new StringBuilder().AppendJoin('\t', columns.Select(column => column.Name)).Append('\n');
    for (var i = 0; i < rows; i++)
        text.AppendJoin('\t', columns.Select(column => Sample(column, i))).Append('\n');
    return text.ToString();
}

// Row 3 gives 0.75 for a float and 3 for a type not listed. The invariant culture keeps the
// decimal point on every machine.
static string Sample(TableColumn column, int row) => column.Type switch
{
    "text" => $"LOC_{column.Name}_{row}",
    "bool" or "enum" => "1",
    "float" => (row * 0.25f).ToString(CultureInfo.InvariantCulture),
    "int[]" or "float[]" => "1,2,3",
    _ => row.ToString(CultureInfo.InvariantCulture),
};

internal sealed class Levels : ExpressionBase
{
    public int Level { get; set; }
}
