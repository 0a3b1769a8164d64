namespace Hufu.Battle;

/// <summary>Base class for the formulas of a fight. They draw their random numbers from the fight.</summary>
public abstract class BattleExpressionData : ExpressionBase
{
    private protected BattleExpressionData() => Prepare();

    private protected abstract Fight? Fight { get; }

    protected sealed override int DrawRandom(int min, int max) => Fight?.Random.Range(min, max) ?? min;
}
