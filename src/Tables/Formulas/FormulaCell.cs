using System.Globalization;

namespace Hufu.Tables;

/// <summary>A table cell that contains a number or a formula. Formulas are compiled when they are first needed.</summary>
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

    /// <summary>Whether the cell is empty. Its value is then 0 or false.</summary>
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

    /// <summary>Calculates the value of the cell. Returns 0 if the cell is empty or its formula is invalid.</summary>
    /// <param name="x">Provides the values that the formula can read.</param>
    public float Evaluate(ExpressionBase x) => (float)(formula?.Evaluate(x) ?? number);

    /// <summary>
    /// Returns whether the cell's value counts as true. Only false, nil and an empty cell count as false. The number 0 counts as true.
    /// </summary>
    /// <param name="x">Provides the values that the formula can read.</param>
    public bool Test(ExpressionBase x) => formula?.Test(x) ?? isFilled;

    /// <summary>Returns why the formula is invalid, or null if it is valid.</summary>
    public string? FindFault() => formula?.FindFault();
}
