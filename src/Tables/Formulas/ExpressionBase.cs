namespace Hufu.Tables;

/// <summary>
/// Base class for objects that provide values to formulas. Formulas can read the public properties (<c>x.name</c>) and call the public methods
/// (<c>x:name()</c>).
/// </summary>
public abstract class ExpressionBase
{
    private FormulaObject? formulaObject;

    /// <summary>The wrapper through which the interpreter accesses this object.</summary>
    internal FormulaObject Object => formulaObject ??= new FormulaObject(this);

    public float pow(float a, float b) => MathF.Pow(a, b);

    /// <summary>Creates <see cref="Object"/> now, so that the first formula doesn't need to allocate memory for it.</summary>
    protected void Prepare() => _ = Object;

    /// <summary>Returns a random number for math.random in a formula. Battles override this to use their own generator with a fixed seed.</summary>
    protected internal virtual int DrawRandom(int min, int max) => TableRandom.Range(min, max);
}
