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
    private const int Stragglers = 1;

    /// <summary>Another band, just as strong.</summary>
    private const int HillBandits = 12;

    /// <summary>Whose men the people of the enemy table are: lords by their hero classes, men by their rows.</summary>
    private static readonly (int Lord, int[] Men)[] followings =
    [
        (Lord: 25, Men: [11]), // Lü Bu
        (Lord: 27, Men: [10, 14]), // Dong Zhuo
        (Lord: 28, Men: [12, 13]), // Yuan Shao
        (Lord: 30, Men: [1, 7, 8, 9, 17]), // Zhang Jiao
        (Lord: 31, Men: [5, 15]), // Meng Huo
    ];

    public static QuestBattle Draw(Player player, int title, ulong quest)
    {
        // Two hunts on one table are after two bands.
        var band = BandOf(player, title);
        if (band == Stragglers && player.Get<QuestLog>().Quests.Any(static other => other.Data.Battle?.EnemyTeam == Stragglers))
            band = HillBandits;
        var spot = Wayside.FreeSpot(player);
        var battle = player.Get<Battles>().Open(BattleSource.Quest, quest, band);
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

    /// <summary>The bandits whom the ruler's office hunts are this lord's men.</summary>
    public static bool HuntsMenOf(Player player, int lord)
    {
        if (followings.FirstOrDefault(following => following.Lord == lord).Men is not { } men)
            return false;
        var band = player.Realm.Tables.Get<EnemyTeamTable>().findById(BandOf(player, (int)player.Record.Title))!;
        return band.FindMembers(player.Realm.Tables.Get<EnemyEnemyTable>()).Any(member => men.Contains(member.Enemy.ID));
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
        {
            player.Get<QuestLog>().Finish(quest);
        }
    }
}
