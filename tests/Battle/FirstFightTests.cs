using Hufu.Game.State;
using Shareproto;

namespace Hufu.Battle.Tests;

/// <summary>A newcomer with one hero against the first bandits: he draws a line as the guide says, and casts the skill that he is told to.</summary>
public sealed class FirstFightTests : FightTest
{
    /// <summary>The guide's two hunts.</summary>
    private static readonly int[] bands = [1, 12];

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
    public void Whomever_he_chose_and_whatever_he_draws_he_wins()
    {
        var heroes = TutorialChooseFirstHeroTable.Instance.filter(static _ => true).SelectMany(static row => row.Heroes);
        var ways = from hero in heroes
                   from field in BattleSceneBattleSceneTable.Instance.filter(static _ => true)
                   from line in Enum.GetValues<Line>()
                   from band in bands
                   select (hero, field.Name, line, band);
        Assert.All(ways, static (way, seed) => Assert.True(Play(way.hero, way.Name, way.line, way.band, seed).IsWin));
    }

    private static Fight Play(int hero, string field, Line line, int band, int seed)
    {
        var newcomer = new LocalHeroData { BaseHeroData = HeroHeroTable.Instance.findById(hero), HeroLevel = 1 };
        newcomer.UnlockInitialSkills(newcomer.BaseHeroData!, unlockAll: false);
        var fight = new Fight(Armies.Setup([newcomer], [Bandit(band)], seed, field) with { IsCommanded = true });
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

    /// <summary>As the servers describe him.</summary>
    private static LocalHeroData Bandit(int id)
    {
        var band = EnemyTeamTable.Instance.findById(id)!;
        var member = band.FindMembers(EnemyEnemyTable.Instance).Single();
        var bandit = new LocalHeroData();
        bandit.InitFromBattleEnemy(new BattleEnemy
        {
            Id = (uint)member.Enemy.ID,
            Star = (uint)member.Star,
            Promotion = (uint)member.StarLevel,
            Level = (uint)member.Level,
            Soldiertype = (uint)member.Enemy.SoldierType,
            Strength = (uint)member.Enemy.Strength,
            Leadership = (uint)member.Enemy.Leadership,
            Wisdom = (uint)member.Enemy.Wisdom,
            Charm = (uint)member.Enemy.Charm,
            Luck = (uint)member.Enemy.Luck,
            Skill = { (uint)band.Skill1[0] },
            SkillLevel = { (uint)band.SkillLevel1[0] },
        });
        return bandit;
    }
}
