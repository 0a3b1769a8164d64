using Hufu.Game.State;
using Shareproto;

namespace Hufu.Battle.Tests;

/// <summary>
/// Checks that a new player beats the bandits in the tutorial's first fights. A player who casts the hero's skill when it is ready must win with any
/// starting hero and any route.
/// </summary>
public sealed class FirstFightTests : FightTest
{
    /// <summary>Ids of the bandit teams that a player with one hero meets in the tutorial.</summary>
    private static readonly int[] teamsAgainstOneHero = [1, 12];

    private const int TeamAgainstTwoHeroes = 13;

    private const int Companion = 36;

    /// <summary>Power of the bandits in a fight against one hero, as a share of this hero's power. The local servers use the same value.</summary>
    private const float Alone = 0.4f;
    private const float Together = 0.55f;

    private enum Line
    {
        None,
        Straight,
        FromTheLeft,
        FromTheRight,
        Past,
        Short,
    }

    [Fact]
    public void A_newcomer_wins_the_first_fights_with_every_first_hero_on_every_field()
    {
        var heroes = TutorialChooseFirstHeroTable.Instance.filter(static _ => true).SelectMany(static row => row.Heroes);
        var ways = from hero in heroes
                   from field in BattleSceneBattleSceneTable.Instance.filter(static _ => true)
                   from line in Enum.GetValues<Line>()
                   from band in teamsAgainstOneHero
                   select (hero, field.Name, line, band);
        Assert.All(ways, static (way, seed) => Assert.True(Play([way.hero], way.Name, way.line, way.band, Alone, seed).IsWin));
        Assert.All(
            ways.Where(static way => way.band == teamsAgainstOneHero[0]),
            static (way, seed) => Assert.True(Play([way.hero, Companion], way.Name, way.line, TeamAgainstTwoHeroes, Together, seed).IsWin));
    }

    private static Fight Play(int[] heroes, string field, Line line, int band, float share, int seed)
    {
        var team = Array.ConvertAll(heroes, Newcomer);
        var prey = PreyOf(team[0].BaseHeroData.SoldierType);
        var bandits = Band(band, prey, share * PowerOf(team) / PowerOf(Band(band, prey, 1)));
        var fight = new Fight(Armies.Setup(team, bandits, seed, field) with { IsCommanded = true });
        var own = fight.Legions.MyLegions[0];
        if (Draw(line, own.Position, fight.Legions.OpponentLegions[0].Position) is { Length: > 0 } route)
        {
            own.SetWayPointList(route);
            own.State = LEGION_STATE_MARCH;
        }
        else
        {
            fight.AutoSeek();
        }

        fight.BeginBattle();
        var hasCast = false;
        return Armies.Play(fight, () => hasCast = hasCast || (own.SkillQueue.HeroSkills[0].CanCast && own.SkillQueue.Release(0)));
    }

    private static Vector3[] Draw(Line line, Vector3 from, Vector3 to)
    {
        var aside = new Vector3(0, 0, 50);
        return line switch
        {
            Line.Straight => [from, to],
            Line.FromTheLeft => [from, (from + to) / 2 + aside, to],
            Line.FromTheRight => [from, (from + to) / 2 - aside, to],
            Line.Past => [from, to + aside],
            Line.Short => [from, Vector3.Lerp(from, to, 0.3f)],
            _ => [],
        };
    }

    private static int PowerOf(params LocalHeroData[] heroes) => heroes.Sum(static hero => hero.GetCurrentPower());

    private static LocalHeroData Newcomer(int card)
    {
        var hero = new LocalHeroData { BaseHeroData = HeroHeroTable.Instance.findById(card), HeroLevel = 1 };
        hero.UnlockInitialSkills(hero.BaseHeroData!, unlockAll: false);
        return hero;
    }

    /// <summary>
    /// Returns the kind of bandits that the player meets in the tutorial's first fights. The player's first hero has an advantage over them.
    /// </summary>
    /// <param name="hunters">Type of the first hero's soldiers.</param>
    private static EnemyEnemyData PreyOf(SoldierType hunters) => EnemyEnemyTable.Instance.findById(hunters switch
    {
        SOLDIER_CAVALRY or SOLDIER_SWORD_SHIELD => 22,
        SOLDIER_INFANTRY => 23,
        _ => 18,
    })!;

    /// <summary>Makes a team of bandits who have one skill each.</summary>
    /// <param name="growth">Factor on their attributes.</param>
    private static LocalHeroData[] Band(int id, EnemyEnemyData prey, float growth)
    {
        var band = EnemyTeamTable.Instance.findById(id)!;
        return [.. band.FindMembers(EnemyEnemyTable.Instance).Select(member =>
        {
            var bandit = new LocalHeroData();
            bandit.InitFromBattleEnemy(new BattleEnemy
            {
                Id = (uint)prey.ID,
                Star = (uint)member.Star,
                Level = (uint)member.Level,
                Soldiertype = (uint)prey.SoldierType,
                Strength = Grown(member.Enemy.Strength),
                Leadership = Grown(member.Enemy.Leadership),
                Wisdom = Grown(member.Enemy.Wisdom),
                Skill = { (uint)band.Skill1[0] },
                SkillLevel = { (uint)band.SkillLevel1[0] },
            });
            return bandit;
        })];

        uint Grown(int points) => (uint)MathF.Round(points * growth);
    }
}
