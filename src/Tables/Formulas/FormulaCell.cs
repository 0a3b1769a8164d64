using System.Globalization;

namespace Hufu.Tables;

/// <summary>A formula cell: mostly a plain number, otherwise an expression that is compiled when it is first needed.</summary>
public readonly struct FormulaCell
{
    private readonly double number;
    private readonly Formula? formula;
    private readonly bool isFilled;

    private FormulaCell(double number)
    {
        this.number = number;
        isFilled = true;
    }

    private FormulaCell(Formula formula)
    {
        this.formula = formula;
        isFilled = true;
    }

    /// <summary>True when the cell is nothing, 0 and false whatever the context.</summary>
    public bool IsEmpty => !isFilled;

    public static implicit operator FormulaCell(double number) => new(number);

    public static FormulaCell Parse(ReadOnlySpan<char> cell, string file = "", int row = 0, int column = 0)
    {
        if (cell is "" or "false")
            return default;
        if (cell is "true")
            return 1;
        return double.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number)
            ? new FormulaCell(number)
            : new FormulaCell(new Formula(cell.ToString(), file, row, column));
    }

    /// <summary>The value for a context record; 0 for an empty cell and for one that isn't a formula.</summary>
    public float Evaluate(ExpressionBase x) => (float)(formula?.Evaluate(x) ?? number);

    /// <summary>The truth value for a context record; as everywhere in formulas every number is true.</summary>
    public bool Test(ExpressionBase x) => formula?.Test(x) ?? isFilled;

    /// <summary>Says why the cell can't be used, or null when it can.</summary>
    public string? FindFault() => formula?.FindFault();
}
