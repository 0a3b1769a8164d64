namespace Hufu.Tables;

/// <summary>
/// Finds the minimum level and the minimum rank that a player needs to meet challengers. Challengers are heroes who wait beside the roads of the map,
/// for example to fight a duel with the player.
/// </summary>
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
