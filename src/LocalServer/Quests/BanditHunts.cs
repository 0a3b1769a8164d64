using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>The city hall's work against bandits and rival troops: they lie by a road until the ruler beats them, which finishes the quest.</summary>
internal static class BanditHunts
{
    /// <summary>Whoever hunts bandits meets the strongest band that has no more than this share of his own power: he has to fight well, and then wins.</summary>
    private const double ShareOfHunter = 0.83;

    /// <summary>The guide's pupil still learns how to fight.</summary>
    private const double ShareOfPupil = 0.5;

    /// <summary>The bands that grow with their hunter, the strongest first. Only his title brings stronger ones.</summary>
    private static readonly int[] growing = [4, 3, 2, 13, 1, 12];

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
        var spot = Wayside.FreeSpot(player);
        var hunt = new QuestBattle { EnemyPath = spot.Road, Percent = spot.Share };
        Gather(player, hunt, title, quest);
        return hunt;
    }

    /// <summary>He takes it on: since it was offered he may have outgrown that band.</summary>
    public static void Begin(Player player, QuestInfoAck quest)
    {
        if (quest.Data.Battle is { } hunt)
            Gather(player, hunt, (int)quest.Title, quest.Uid);
    }

    /// <summary>A rival troop is the next stronger team after the bandits of that title.</summary>
    public static QuestBattleTeam DrawRival(Player player, int title, ulong quest)
    {
        var team = player.Realm.Tables.Get<EnemyTeamTable>().findById(BandOf(player, title) + 1)!;
        var spot = Wayside.FreeSpot(player);
        var battle = player.Get<Battles>().Open(BattleSource.Quest, quest, team.ID);
        return new QuestBattleTeam { EnemyPath = spot.Road, Percent = spot.Share, BattleId = battle.Id, EnemyName = team.Name, EnemyLeader = battle.Enemies[0].Id };
    }

    /// <summary>This lord's men are among the bandits on the ruler's table, or among those whom his office hunts.</summary>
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

    /// <summary>Two hunts on one table are after two bands, as long as there is a weaker one.</summary>
    private static void Gather(Player player, QuestBattle hunt, int title, ulong quest)
    {
        var due = BandOf(player, title);
        var limit = PowerOf(player) * (GuideQuests.AreAhead(player) ? ShareOfPupil : ShareOfHunter);
        var choice = growing.Contains(due) ? growing.SkipWhile(band => band != due && PowerOf(player.Realm, band) > limit).ToArray() : [due];
        var others = player.Get<QuestLog>().Quests.Where(other => other.Uid != quest).Select(static other => other.Data.Battle?.EnemyTeam).ToHashSet();
        var band = choice.FirstOrDefault(band => !others.Contains((uint)band), choice[0]);
        if (hunt.EnemyTeam == band)
            return;
        var battle = player.Get<Battles>().Open(BattleSource.Quest, quest, band);
        hunt.BattleId = battle.Id;
        hunt.EnemyTeam = battle.TeamId;
        hunt.EnemyLeader = battle.Enemies[0].Id;
    }

    private static int PowerOf(Realm realm, int band) => EnemyTeams.Muster(realm, band).Sum(enemy => HeroWorth.Of(realm, enemy).Power);

    private static int PowerOf(Player player) =>
        HeroWorth.Of(player, [.. player.Get<Formations>().Companions.Select(player.Heroes.Find).OfType<HeroInfo>()]).Sum(static hero => hero.Power);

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
