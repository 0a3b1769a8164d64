namespace Hufu.Tables;

/// <summary>Tells the lowest requirements of all challengers; without challengers nobody meets them.</summary>
public static class HeroChallengeTroopsCustom
{
    public static int FindMinimumLevel(this HeroChallengeTroopsTable table)
    {
        var minimum = int.MaxValue;
        foreach (var row in table)
            minimum = Math.Min(minimum, row.Level);
        return minimum;
    }

    public static int FindMinimumRank(this HeroChallengeTroopsTable table)
    {
        var minimum = int.MaxValue;
        foreach (var row in table)
            minimum = Math.Min(minimum, row.Title);
        return minimum;
    }
}
