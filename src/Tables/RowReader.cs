using System.Globalization;
using System.Runtime.CompilerServices;

namespace Hufu.Tables;

/// <summary>Reads the text of a design file row by row and cell by cell. A missing or malformed cell results in a default value.</summary>
public ref struct RowReader
{
    private readonly string file;
    private readonly TableFaults? faults;
    private readonly ReadOnlySpan<char> header;
    private ReadOnlySpan<char> text;
    private ReadOnlySpan<char> line;
    private bool hasMore;
    private int row = -1;
    private int column;

    public RowReader(string text, string file, TableFaults? faults = null)
    {
        this.file = file;
        this.faults = faults;
        this.text = text;
        header = TakeLine();
    }

    internal readonly string File => file;

    internal readonly ReadOnlySpan<char> Header => header;

    /// <summary>Number of the current line in the file. The header is line 1, so the first row is line 2.</summary>
    internal readonly int Line => row + 2;

    /// <summary>Number of cells in the current row, including those that weren't read yet.</summary>
    internal readonly int CellsInRow => column + (hasMore ? line.Count('\t') + 1 : 0);

    internal readonly bool HasRows => text.Length > 0;

    /// <summary>Estimated number of rows, used to reserve memory.</summary>
    internal readonly int ExpectedRows => text.Count('\n') + 1;

    public bool NextRow()
    {
        if (text.Length == 0)
            return false;
        line = TakeLine();
        hasMore = true;
        column = 0;
        row++;
        return true;
    }

    public int Int() => ParseInt(Next());

    public float Float() => ParseFloat(Next());

    public bool Bool() => ParseInt(Next()) != 0;

    /// <summary>Reads a text. The character # is replaced by a line break.</summary>
    public string Text()
    {
        var cell = Next();
        if (cell.IsEmpty)
            return "";
        var text = cell.ToString();
        return cell.Contains('#') ? text.Replace('#', '\n') : text;
    }

    public TEnum Enum<TEnum>() where TEnum : struct, Enum => ToEnum<TEnum>(ParseInt(Next()));

    public int[] Ints()
    {
        var cell = Next();
        if (cell.IsEmpty)
            return [];
        var values = new int[cell.Count(',') + 1];
        for (var i = 0; i < values.Length; i++)
            values[i] = ParseInt(TakePiece(ref cell));
        return values;
    }

    public float[] Floats()
    {
        var cell = Next();
        if (cell.IsEmpty)
            return [];
        var values = new float[cell.Count(',') + 1];
        for (var i = 0; i < values.Length; i++)
            values[i] = ParseFloat(TakePiece(ref cell));
        return values;
    }

    /// <summary>
    /// Reads a list of texts separated by commas. Unlike <see cref="Text"/>, doesn't replace the character # by a line break. Returns one empty text
    /// if the cell is empty, and an empty list if the cell is missing.
    /// </summary>
    public string[] Texts()
    {
        var isThere = hasMore;
        var cell = Next();
        return isThere ? cell.ToString().Split(',') : [];
    }

    public TEnum[] Enums<TEnum>() where TEnum : struct, Enum
    {
        var cell = Next();
        if (cell.IsEmpty)
            return [];
        var values = new TEnum[cell.Count(',') + 1];
        for (var i = 0; i < values.Length; i++)
            values[i] = ToEnum<TEnum>(ParseInt(TakePiece(ref cell)));
        return values;
    }

    public FormulaCell Formula()
    {
        var cell = Next();
        var formula = FormulaCell.Parse(cell, file, row, column - 1);
        if (faults != null && formula.FindFault() is { } fault)
            Report(fault);
        return formula;
    }

    private ReadOnlySpan<char> TakeLine()
    {
        var end = text.IndexOfAny('\r', '\n');
        if (end < 0)
        {
            var last = text;
            text = default;
            return last;
        }
        var line = text[..end];
        var isPair = text[end] == '\r' && end + 1 < text.Length && text[end + 1] == '\n';
        text = text[(isPair ? end + 2 : end + 1)..];
        return line;
    }

    private ReadOnlySpan<char> Next()
    {
        if (!hasMore)
            return default;
        column++;
        var end = line.IndexOf('\t');
        if (end < 0)
        {
            hasMore = false;
            return line;
        }
        var cell = line[..end];
        line = line[(end + 1)..];
        return cell;
    }

    private static ReadOnlySpan<char> TakePiece(ref ReadOnlySpan<char> cell)
    {
        var end = cell.IndexOf(',');
        var piece = end < 0 ? cell : cell[..end];
        cell = end < 0 ? default : cell[(end + 1)..];
        return piece;
    }

    private readonly int ParseInt(ReadOnlySpan<char> cell)
    {
        if (int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value))
            return value;
        ReportUnlessEmpty(cell, "whole number");
        return 0;
    }

    private readonly float ParseFloat(ReadOnlySpan<char> cell)
    {
        const NumberStyles Styles = NumberStyles.Float | NumberStyles.AllowThousands;
        if (float.TryParse(cell, Styles, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value))
            return value;
        ReportUnlessEmpty(cell, "number");
        return 0;
    }

    private readonly TEnum ToEnum<TEnum>(int number) where TEnum : struct, Enum
    {
        var value = Unsafe.BitCast<int, TEnum>(number);
        if (faults != null && !System.Enum.IsDefined(value))
            Report($"{typeof(TEnum).Name} has no member {number}");
        return value;
    }

    private readonly void ReportUnlessEmpty(ReadOnlySpan<char> cell, string wanted)
    {
        if (faults != null && !cell.IsEmpty)
            Report($"'{cell}' is no {wanted}");
    }

    private readonly void Report(string message) => faults!.Add(file, Line, column, message);
}
