using Hufu.LocalServer.Account;
using Hufu.LocalServer.Court;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using AwardItem = NetMsg.AwardItem;
using QuestKind = NetMsg.QuestType;

namespace Hufu.LocalServer.Quests;

/// <summary>
/// Three kinds of quests about a hero in a mansion: the player has to talk to the hero, to give them a gift, or to win over a hero of another
/// country. To win over a hero, the player must earn a number of friendship points.
/// </summary>
internal static class Calls
{
    public const uint FriendshipToTurn = 50;

    private const uint FriendshipOfVisit = 20;

    /// <summary>
    /// Number of candidates when a hero is chosen at random for a quest. The candidates are the suitable heroes who live nearest to the player's
    /// camp.
    /// </summary>
    private const int Nearest = 8;

    public static QuestData Draw(Player player, QuestKind kind, int title)
    {
        var tables = player.Realm.Tables;
        var force = player.Record.Force;
        var row = tables.Get<QuestVisitTable>().ForTitle(row => row.Title == title);
        var residents = tables.Get<HeroHeroClassTable>().filter(static host => host.City > 0 && !Mansions.AsksForCity(host));
        var fit = residents.FindAll(host => Mansions.Welcomes(player, host) && (kind != QuestKind.Induce || host.Force != force));
        var strangers = fit.FindAll(host => IsAtHome(player, host) && !BanditHunts.HuntsMenOf(player, host.ID));
        if (strangers.Count > 0)
            fit = strangers;
        var hosts = (fit.Count > 0 ? fit : residents).OrderBy(host => CityHall.Distance(player, (uint)host.City)).Take(Nearest).ToList();
        var chosen = player.Realm.Chance.Pick(hosts, host => (host.Force == force ? row.InSelfForceChance : row.InOtherForceChance)
            * row.Rarity.Zip(row.RarityChance).FirstOrDefault(odds => odds.First == host.Star).Second);
        var hero = (uint)chosen.ID;
        var city = (uint)chosen.City;
        var place = (uint)row.Place[0];
        return kind switch
        {
            QuestKind.VisitQuest => new() { Visit = new() { HeroClass = hero, City = city, Place = place } },
            QuestKind.Befriend => new() { Befriend = new() { HeroClass = hero, City = city, Place = place } },
            _ => new() { Induce = new() { HeroClass = hero, City = city, Place = place } },
        };
    }

    public static void Visit(Player player, QuestInfoAck quest)
    {
        var visit = quest.Data.Visit;
        Refusal.Unless(player.Record.CityId == visit.City, ErrorCode.QuestPositionError);
        Complete(player, quest);
        player.Give(new Award { Items = { new AwardItem { Type = (uint)AwardItemType.FRIENDSHIP, Id = visit.HeroClass, Num = FriendshipOfVisit } } });
    }

    private static void Complete(Player player, QuestInfoAck quest)
    {
        player.Get<QuestLog>().Finish(quest);
        if (quest.Type == QuestKind.VisitQuest)
            player.Did(GoalType.QUEST_VISIT);
    }

    private static uint? HostOf(QuestInfoAck quest) => quest.Data.Visit?.HeroClass ?? quest.Data.Befriend?.HeroClass ?? quest.Data.Induce?.HeroClass;

    /// <summary>
    /// Returns whether the hero is available for a new quest. A hero isn't available if they are already on the player's side, will join the player
    /// in the tutorial, can't receive visitors because of a war, or would send the player away after the loss of a city. <see cref="Draw"/> only
    /// chooses an unavailable hero if no available hero is suitable, and never one who asks for a city.
    /// </summary>
    private static bool IsAtHome(Player player, HeroHeroClassData host) =>
        !Recruiting.StandsBy(player, (uint)host.ID)
        && !GuideGifts.Promises(player, host.ID)
        && !Mansions.AsksForCity(host)
        && !player.Realm.Get<Wars>().Occupy(host);

    /// <summary>
    /// Called when a hero has joined the player. Completes the quests about this hero that the player has accepted. If the player is online, also
    /// chooses another hero for each quest about this hero that the player hasn't accepted yet.
    /// </summary>
    [Hears]
    private static void Settle(Player player, HeroJoined news)
    {
        foreach (var quest in player.Get<QuestLog>().Running.Where(quest => HostOf(quest) == news.HeroClass))
            Complete(player, quest);
        if (player.IsPresent)
            Redirect(player);
    }

    [Hears]
    private static void Redirect(Realm realm, SiegeOpened news)
    {
        foreach (var player in realm.Rulers.Present)
            Redirect(player);
    }

    /// <summary>
    /// Looks for quests about heroes who are no longer available, and gives these quests another hero. Quests that the player has already accepted
    /// don't change.
    /// </summary>
    private static void Redirect(Player player)
    {
        var hosts = player.Realm.Tables.Get<HeroHeroClassTable>();
        foreach (var quest in player.Get<QuestLog>().Quests.Where(static quest => quest.State == QuestState.NotAcceptQuest))
        {
            if (HostOf(quest) is { } host && !IsAtHome(player, hosts.findById((int)host)!))
                quest.Data.MergeFrom(Draw(player, quest.Type, (int)quest.Title));
        }
    }

    [Hears]
    private static void Befriend(Player player, GiftGiven gift)
    {
        var log = player.Get<QuestLog>();
        foreach (var quest in log.Running.Where(quest => quest.Data.Befriend?.HeroClass == gift.HeroClass))
            log.Finish(quest);
    }

    [Hears]
    private static void Turn(Player player, FriendshipGrew news)
    {
        var log = player.Get<QuestLog>();
        foreach (var quest in log.Running.Where(quest => quest.Data.Induce?.HeroClass == news.HeroClass))
        {
            log.Persuasion[quest.Uid] = log.Persuasion.GetValueOrDefault(quest.Uid) + news.Points;
            if (log.Persuasion[quest.Uid] >= FriendshipToTurn)
                log.Finish(quest);
        }
    }
}
