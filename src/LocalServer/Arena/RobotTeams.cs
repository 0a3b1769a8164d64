using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Arena;

/// <summary>Generates the names and teams of robots. The same robot id always gives the same result, so nothing is stored.</summary>
internal static class RobotTeams
{
    private const int LevelsPerSkill = 20;
    private const int LevelsPerSkillLevel = 12;

    /// <summary>Positions in the front row, from the middle outwards.</summary>
    private static readonly uint[] frontCells = [2, 1, 3, 0, 4];
    private static readonly uint[] rearCells = [7, 6, 8, 5, 9];

    public static string Name(Realm realm, uint id)
    {
        // Choose the names so that two robots (computer players) with consecutive ids never have the same first name or the same last name.
        var names = realm.Tables.Get<PvpRobotNameTable>();
        var count = names.NumRows;
        var number = (int)id;
        return realm.Text(names.row(number % count).FirstName) + realm.Say(" ", "") + realm.Text(names.row((number * 7 + number / count) % count).LastName);
    }

    /// <summary>
    /// Generates an arena team for a robot, or for a player who has set no team. The better the rank, the higher the levels of the heroes.
    /// </summary>
    /// <param name="mostLevel">Highest level that the heroes may have. Robots need no limit. For a player, the limit depends on the player's own
    /// level.</param>
    public static TroopInfo Muster(Realm realm, uint id, uint rank, uint mostLevel = uint.MaxValue)
    {
        var band = realm.Tables.Get<PvpTeamTable>().find(row => rank >= row.Rank[0] && rank < row.Rank[1])!;
        var height = (double)(band.Rank[1] - rank) / (band.Rank[1] - band.Rank[0]);
        var cards = realm.Tables.Get<HeroHeroTable>().filter(card => card.Use && card.Star >= band.Star[0] && card.Star <= band.Star[1]).ToArray();
        new Random((int)id).Shuffle(cards);

        var troop = new TroopInfo();
        int[][] levels = [band.Level1, band.Level2, band.Level3, band.Level4, band.Level5];
        foreach (var (card, range) in cards.DistinctBy(card => card.Class).Zip(levels.Where(range => range is [> 0, _])))
        {
            var level = Math.Min(Between(range), mostLevel);
            var skills = Recruiting.SkillsOf(card).Where(skill => skill.Id > 0).Take(1 + (int)level / LevelsPerSkill).ToArray();
            var cells = card.SoldierType is SoldierType.SOLDIER_ARCHER or SoldierType.SOLDIER_CROSSBOWMAN ? rearCells : frontCells;
            var hero = ArenaTeams.OfCard(card, level, Between(band.Promotion));
            hero.Formation = cells.First(cell => troop.General.All(other => other.Formation != cell));
            hero.Skill.Add(skills.Select(skill => (uint)skill.Id));
            hero.SkillLevel.Add(skills.Select(_ => 1 + level / LevelsPerSkillLevel));
            troop.General.Add(hero);
        }

        return troop;

        uint Between(int[] range) => (uint)Math.Round(double.Lerp(range[0], range[1], height));
    }
}
