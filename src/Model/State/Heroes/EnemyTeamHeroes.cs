using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>Creates heroes from the table of enemy teams.</summary>
public static class EnemyTeamHeroes
{
    /// <summary>Creates the heroes of a team. Returns an empty list if there is no such team.</summary>
    public static List<LocalHeroData> getEnemyDataById(this EnemyTeamTable table, int id)
    {
        var heroes = new List<LocalHeroData>();
        foreach (var member in table.findById(id)?.FindMembers(EnemyEnemyTable.Instance) ?? [])
        {
            var hero = new LocalHeroData { HeroLevel = member.Level, HeroStarLevel = member.StarLevel };
            hero.InitFromEnemyData(member.Enemy, member.Star);
            heroes.Add(hero);
        }

        return heroes;
    }
}
