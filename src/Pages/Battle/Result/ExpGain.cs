namespace Hufu.Pages.Battle;

/// <summary>The way that somebody's experience has gone in a battle, worked back from where it stands now.</summary>
/// <param name="Increase">All experience on that way.</param>
public readonly record struct ExpGain(int LevelFrom, int ExpFrom, int LevelTo, int ExpTo, int Increase)
{
    /// <param name="span">The experience that it takes to leave a level.</param>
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
