namespace Hufu.Tables;

public static partial class EnemyTeamTableCustom
{
    /// <summary>
    /// Returns the heroes of an enemy team, at most five. The team's table row contains up to five conditions. For each condition, the first hero in
    /// <paramref name="enemies"/> who meets the condition joins the team. The row also contains a list of star ratings, which are given to the heroes
    /// in order. If there are fewer star ratings than heroes, the last heroes are left out.
    /// </summary>
    public static List<EnemyTeamMember> FindMembers(this EnemyTeamData team, EnemyEnemyTable enemies)
    {
        var x = new EnemyFilterExpressionData();
        var heroes = new List<EnemyEnemyData>(5);
        foreach (var place in (ReadOnlySpan<FormulaCell>)[team.Member1Cell, team.Member2Cell, team.Member3Cell, team.Member4Cell, team.Member5Cell])
        {
            if (FindFirst(place, enemies, x) is { } hero)
                heroes.Add(hero);
        }

        var levels = new List<int>(5);
        foreach (var level in (ReadOnlySpan<int[]>)[team.Level1, team.Level2, team.Level3, team.Level4, team.Level5])
        {
            if (level.Length > 0)
                levels.Add(level[0]);
        }

        var members = new List<EnemyTeamMember>(heroes.Count);
        for (var i = 0; i < Math.Min(heroes.Count, team.Star.Length); i++)
            members.Add(new EnemyTeamMember(heroes[i], team.Star[i], team.Promotion.ElementAtOrDefault(i), levels.ElementAtOrDefault(i)));
        return members;
    }

    private static EnemyEnemyData? FindFirst(FormulaCell place, EnemyEnemyTable enemies, EnemyFilterExpressionData x)
    {
        if (place.IsEmpty)
            return null;
        foreach (var enemy in enemies)
        {
            x.BaseData = enemy;
            if (place.Test(x))
                return enemy;
        }
        return null;
    }
}
