namespace Hufu.Battle;

/// <summary>What all formulas of a fight have in common: their random numbers are the fight's.</summary>
public abstract class BattleExpressionData : ExpressionBase
{
    private protected BattleExpressionData() => Prepare();

    private protected abstract Fight? Fight { get; }

    protected sealed override int DrawRandom(int min, int max) => Fight?.Random.Range(min, max) ?? min;
}
