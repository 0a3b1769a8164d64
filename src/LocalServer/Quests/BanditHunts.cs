using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>The city hall's work against bandits: they lie on a road by the ruler's camp until he beats them, which finishes the quest.</summary>
internal static class BanditHunts
{
    /// <summary>Each stronger band is offered so many levels later.</summary>
    private const int LevelsPerBand = 8;

    public static QuestBattle Draw(Player player, ulong quest)
    {
        var realm = player.Realm;
        var bands = realm.Tables.Get<QuestBattleCateranTable>();
        var band = bands.row(Math.Min((int)player.Record.Level / LevelsPerBand, bands.NumRows - 1));
        var home = realm.Land.WayPoint(player.Record.CampCityId);
        var roads = realm.Tables.Get<WorldPathPathTable>().filter(road => road is { InUse: true, CanHaveMonster: true });
        var near = roads.FindAll(road => road.StartPoint == home || road.EndPoint == home) is { Count: > 0 } found ? found : roads;
        var battle = player.Get<Battles>().Open(BattleSource.Quest, quest, band.EnemyTeam);
        return new QuestBattle
        {
            EnemyPath = (uint)near[realm.Chance.Next(near.Count)].ID,
            Percent = float.Lerp(band.PositionOnRoad[0], band.PositionOnRoad[^1], realm.Chance.NextSingle()),
            BattleId = battle.Id,
            EnemyTeam = battle.TeamId,
            EnemyLeader = battle.Enemies[0].Id,
            Award = Treasury.Reckon(player, band.AwardID),
        };
    }

    [Hears]
    private static void Admit(Player player, BattleStarting news)
    {
        if (news.Battle.Source == BattleSource.Quest)
            Refusal.Unless(player.Get<QuestLog>().Quests.Find(news.Battle.Subject)?.State == QuestState.AcceptQuest, ErrorCode.QuestStateError);
    }

    [Hears]
    private static void Finish(Player player, BattleEnded news)
    {
        if (news is { IsWin: true, Battle.Source: BattleSource.Quest })
            player.Get<QuestLog>().Quests.Find(news.Battle.Subject)?.State = QuestState.FinishQuest;
    }
}
