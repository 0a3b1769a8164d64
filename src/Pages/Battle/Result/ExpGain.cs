namespace Hufu.Pages.Battle;

/// <summary>Level and experience of a player or hero, before and after a battle.</summary>
/// <param name="Increase">The experience gained in the battle.</param>
public readonly record struct ExpGain(int LevelFrom, int ExpFrom, int LevelTo, int ExpTo, int Increase)
{
    /// <summary>Calculates the level and experience before a battle from the values after the battle.</summary>
    /// <param name="level">The level after the battle.</param>
    /// <param name="exp">The experience after the battle, counted from the start of the level.</param>
    /// <param name="gain">The experience gained in the battle.</param>
    /// <param name="span">Returns the experience needed to get from a level to the next one.</param>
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
