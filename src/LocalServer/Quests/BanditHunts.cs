using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>The city hall's work against bandits and rival troops: they lie by a road until the ruler beats them, which finishes the quest.</summary>
internal static class BanditHunts
{
    public static QuestBattle Draw(Player player, int title, ulong quest)
    {
        var spot = Wayside.FreeSpot(player);
        var battle = player.Get<Battles>().Open(BattleSource.Quest, quest, BandOf(player, title));
        return new QuestBattle { EnemyPath = spot.Road, Percent = spot.Share, BattleId = battle.Id, EnemyTeam = battle.TeamId, EnemyLeader = battle.Enemies[0].Id };
    }

    /// <summary>A rival troop is the next stronger team after the bandits of that title.</summary>
    public static QuestBattleTeam DrawRival(Player player, int title, ulong quest)
    {
        var team = player.Realm.Tables.Get<EnemyTeamTable>().findById(BandOf(player, title) + 1)!;
        var spot = Wayside.FreeSpot(player);
        var battle = player.Get<Battles>().Open(BattleSource.Quest, quest, team.ID);
        return new QuestBattleTeam { EnemyPath = spot.Road, Percent = spot.Share, BattleId = battle.Id, EnemyName = team.Name, EnemyLeader = battle.Enemies[0].Id };
    }

    private static int BandOf(Player player, int title) => player.Realm.Tables.Get<QuestBattleCateranTable>().ForTitle(row => row.ID == title).EnemyTeam;

    [Hears]
    private static void Admit(Player player, BattleStarting news)
    {
        if (news.Battle.Source == BattleSource.Quest)
            Refusal.Unless(player.Get<QuestLog>().Quests.Find(news.Battle.Subject)?.State == QuestState.AcceptQuest, ErrorCode.QuestStateError);
    }

    [Hears]
    private static void Finish(Player player, BattleEnded news)
    {
        if (news is { IsWin: true, Battle.Source: BattleSource.Quest }
            && player.Get<QuestLog>().Quests.Find(news.Battle.Subject) is { State: QuestState.AcceptQuest } quest)
            player.Get<QuestLog>().Finish(quest);
    }
}
