namespace Hufu.Battle;

/// <summary>
/// Base class for objects that provide values to the formulas of skills and buffs. Random numbers in these formulas come from the random generator of
/// the fight.
/// </summary>
public abstract class BattleExpressionData : ExpressionBase
{
    private protected BattleExpressionData() => Prepare();

    private protected abstract Fight? Fight { get; }

    protected sealed override int DrawRandom(int min, int max) => Fight?.Random.Range(min, max) ?? min;
}
