namespace Hufu.Tables;

/// <summary>Finds the minimum level and the minimum rank that players need before heroes on the roads challenge them.</summary>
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
