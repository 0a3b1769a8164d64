namespace Hufu.Pages.Battle;

/// <summary>The change of level and experience in a battle, calculated backwards from the current values.</summary>
/// <param name="Increase">The total experience gained.</param>
public readonly record struct ExpGain(int LevelFrom, int ExpFrom, int LevelTo, int ExpTo, int Increase)
{
    /// <param name="span">Returns the experience needed to complete a level.</param>
    public static ExpGain Before(int level, int exp, int gain, Func<int, int> span)
    {
        gain = Math.Max(0, gain);
        var from = level;
        var left = exp - gain;
        while (left < 0 && from > 1)
            left += span(--from);
        return new ExpGain(from, Math.Max(0, left), level, exp, gain + Math.Min(0, left));
    }
}
