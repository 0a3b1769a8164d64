namespace Hufu.Tables;

/// <summary>
/// The base class of all formula contexts. A formula accesses its context as <c>x</c>: it reads the public properties as fields, and calls the public
/// methods with a colon.
/// </summary>
public abstract class ExpressionBase
{
    private FormulaObject? formulaObject;

    /// <summary>The wrapper through which the interpreter accesses this context.</summary>
    internal FormulaObject Object => formulaObject ??= new FormulaObject(this);

    public float pow(float a, float b) => MathF.Pow(a, b);

    /// <summary>Allocates the memory now that the first formula would otherwise allocate later.</summary>
    protected void Prepare() => _ = Object;

    /// <summary>Returns a random number for math.random in a formula. Battles override this to use their own generator with a fixed seed.</summary>
    protected internal virtual int DrawRandom(int min, int max) => TableRandom.Range(min, max);
}
