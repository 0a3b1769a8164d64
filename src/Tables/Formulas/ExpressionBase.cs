namespace Hufu.Tables;

/// <summary>
/// The base of every context record: what a formula sees as <c>x</c>. Formulas read the public properties of the
/// record's class as fields and call its public operations with a colon.
/// </summary>
public abstract class ExpressionBase
{
    private FormulaObject? formulaObject;

    /// <summary>The record as the interpreter holds it.</summary>
    internal FormulaObject Object => formulaObject ??= new FormulaObject(this);

    public float pow(float a, float b) => MathF.Pow(a, b);

    /// <summary>Takes the memory now that the first formula would take.</summary>
    protected void Prepare() => _ = Object;

    /// <summary>Draws for a formula's own math.random; battles give their seeded generator.</summary>
    protected internal virtual int DrawRandom(int min, int max) => TableRandom.Range(min, max);
}
