using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>
/// Quests of the city hall against bandits and rival troops. The enemies wait beside a road. The quest is finished when the player has beaten them.
/// </summary>
internal static class BanditHunts
{
    /// <summary>
    /// The bandits who serve each lord. <c>Lord</c> is the id of the lord, who is a hero. <c>Men</c> contains the ids of the bandits in the enemy
    /// table.
    /// </summary>
    private static readonly (int Lord, int[] Men)[] followings =
    [
        (Lord: 25, Men: [11]), // Lü Bu
        (Lord: 27, Men: [10, 14]), // Dong Zhuo
        (Lord: 28, Men: [12, 13]), // Yuan Shao
        (Lord: 30, Men: [1, 7, 8, 9, 17, 19, 20]), // Zhang Jiao
        (Lord: 31, Men: [5, 15, 24]), // Meng Huo
    ];

    public static QuestBattle Draw(Player player, int title, ulong quest)
    {
        var spot = Wayside.FreeSpot(player);
        var hunt = new QuestBattle { EnemyPath = spot.Road, Percent = spot.Share };
        Gather(player, hunt, title, quest);
        return hunt;
    }

    /// <summary>
    /// Calculates the number and strength of the bandits again when the player accepts the quest. The player may have become stronger since the quest
    /// was offered.
    /// </summary>
    public static void Begin(Player player, QuestInfoAck quest)
    {
        if (quest.Data.Battle is { } hunt)
            Gather(player, hunt, (int)quest.Title, quest.Uid);
    }

    /// <summary>Creates the rival troop for a quest. The troop is one step stronger than the usual bandits for the player's office.</summary>
    /// <param name="title">Id of the player's office.</param>
    public static QuestBattleTeam DrawRival(Player player, int title, ulong quest)
    {
        var team = player.Realm.Tables.Get<EnemyTeamTable>().findById(BandOf(player, title) + 1)!;
        var spot = Wayside.FreeSpot(player);
        var battle = player.Get<Battles>().Open(BattleSource.Quest, quest, team.ID);
        return new QuestBattleTeam { EnemyPath = spot.Road, Percent = spot.Share, BattleId = battle.Id, EnemyName = team.Name, EnemyLeader = battle.Enemies[0].Id };
    }

    /// <summary>Returns whether the player has a quest against bandits who serve this lord, or could be offered such a quest now.</summary>
    public static bool HuntsMenOf(Player player, int lord)
    {
        if (followings.FirstOrDefault(following => following.Lord == lord).Men is not { } men)
            return false;
        var tables = player.Realm.Tables;
        var offered = player.Get<QuestLog>().Quests.Select(static quest => (int?)quest.Data.Battle?.EnemyTeam);
        var hunted = offered.Append(BandOf(player, (int)player.Record.Title)).ToHashSet();
        return tables.Get<EnemyTeamTable>().some(band =>
            hunted.Contains(band.ID) && band.FindMembers(tables.Get<EnemyEnemyTable>()).Exists(member => men.Contains(member.Enemy.ID)));
    }

    private static int BandOf(Player player, int title) => player.Realm.Tables.Get<QuestBattleCateranTable>().ForTitle(row => row.ID == title).EnemyTeam;

    /// <summary>
    /// Creates the battle for a quest against bandits. The number and strength of the bandits depend on the player's office and heroes. If the quest
    /// already has a battle, the new battle replaces it.
    /// </summary>
    /// <param name="title">Id of the player's office.</param>
    /// <param name="quest">Id of the quest.</param>
    private static void Gather(Player player, QuestBattle hunt, int title, ulong quest)
    {
        var due = BandOf(player, title);
        var match = Match.PowerFor(player, Company(player));
        var choice = Match.Bands.Contains(due)
            ? Match.Bands.SkipWhile(band => band != due && HeroWorth.PowerOf(player.Realm, EnemyTeams.Muster(player.Realm, band)) > match).ToArray()
            : [due];
        var others = player.Get<QuestLog>().Quests.Where(other => other.Uid != quest).Select(static other => other.Data.Battle?.EnemyTeam).ToHashSet();
        var size = choice.FirstOrDefault(band => !others.Contains((uint)band), choice[0]);
        var battle = player.Get<Battles>().Open(BattleSource.Quest, quest, hunt.EnemyTeam == 0 ? size : (int)hunt.EnemyTeam);
        Match.Resize(player.Realm, battle, size);
        Match.Fit(player.Realm, battle, match);
        hunt.BattleId = battle.Id;
        hunt.EnemyTeam = battle.TeamId;
        hunt.EnemyLeader = battle.Enemies[0].Id;
    }

    /// <summary>
    /// Returns the heroes who will probably fight the bandits. Usually, these are the heroes in the formation. During the tutorial for new players,
    /// heroes outside the formation are included, because the tutorial tells the player to add a new hero before the fight.
    /// </summary>
    private static HeroInfo[] Company(Player player) => GuideQuests.AreAhead(player)
        ? [.. player.Heroes.DistinctBy(hero => Recruiting.Card(player, hero).Class).Take(Player.TeamSize)]
        : Match.LineUp(player);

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
