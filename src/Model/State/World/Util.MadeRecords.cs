using Hufu.Engine;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.Core;

/// <content>Creates made-up messages from the server. Lua scripts can use them to try out the game without a server. Also creates the message that
/// tells the server about a completed step in a biography.</content>
public static partial class Util
{
    private static readonly (float Hero, float Soldiers)[] healths = [(0.2f, 1), (0.5f, 0.5f), (0.2f, 0.1f), (0.8f, 0.5f), (0.2f, 0.8f)];

    private static uint lastEventId;

    public static BattleEnemy sCreateBattleEnemy(int formationPosition, float heroHp, float soldierHp) =>
        new() { Id = 1, Star = 1, Level = 1, Formation = (uint)formationPosition, HeroHp = heroHp, SoldierHp = soldierHp };

    public static BattleStartAck sCreateBattleStartAck(int num)
    {
        var battle = new BattleStartAck();
        for (var i = 0; i < num; i++)
        {
            var (hero, soldiers) = healths[(i + 1) % healths.Length];
            battle.Enemys.Add(sCreateBattleEnemy(i, hero, soldiers));
        }

        return battle;
    }

    public static AdvantureEvent sCreateAdvantureEvent(int id) => new()
    {
        Id = ++lastEventId,
        Type = (uint)id,
        Award = new Award { Items = { itemCoin(1000), itemProp(1, 3) } },
        Battle = AdvantureEventTable.Instance.find(row => row.ID == id) is { Type: AdvEventType.CONTINUOUS_BATTLE }
            ? new AdvantureContinuousBattle
            {
                BattleId = 1,
                EnemyPath = (uint)sGetRandomPathAroundSelfCity(),
                EnemyTeam = 1,
                Percent = SomewhereOnRoad(),
            }
            : null,
    };

    public static CycleBattleAck sCreateCycleBattleAck() => new() { MaxDifficulty = 2, CurDifficulty = 1, CurRound = 6, LeftTime = Hour };

    public static CycleBattleInfoAck sCreateCycleBattleInfoAck() =>
        new() { EnemyPath = (uint)sGetRandomPathAroundSelfCity(), Percent = SomewhereOnRoad(), BattleId = 2, EnemyTeam = 1 };

    /// <summary>Creates the report of a completed step in the biography of a hero or a country.</summary>
    public static ReqBioStepDone reqBioStepDone(bool isHero, int bioId, int chapterId, int stepId) =>
        new() { IsHero = isHero, BioId = (uint)bioId, ChapterId = (uint)chapterId, StepId = (uint)stepId };

    private static float SomewhereOnRoad() => 0.2f + 0.6f * Chance.Any.NextSingle();
}
