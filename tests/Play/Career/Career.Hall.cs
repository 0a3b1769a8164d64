/*
 * Advances a player's rank, office and city quests by one action per call. RaiseRank and ServeCity
 * are run from the list of chores: true sends the player back to the first chore, false lets the
 * next one try. ServeCity handles finished quests first, then accepted ones, then takes a new one;
 * Work maps a quest's type to the ride, fight, purchase or request it needs. Pauses between
 * attempts are kept in the shared rests, through IsTime.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Shop;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using QuestKind = NetMsg.QuestType;

namespace Hufu.Play.Tests.Career;

/// <summary><content>What the player does in the city hall: quests, rank and office.</content></summary>
internal sealed partial class Career
{
    private const uint Decree = 5001, MilitaryOrder = 5004;

    private bool RaiseRank()
    {
        // At the highest rank no row follows, so next is null and isDue stays false. The office is
        // the first title of the current rank, so a new rank's office is taken in a later call.
        var (next, isDue, office) = Look(static ruler =>
        {
            var ranks = ruler.Realm.Tables.Get<TitleRankTable>();
            var record = ruler.Record;
            var next = ranks.findByLevel((int)record.Rank + 1);
            return (record.Rank + 1, next != null && record.Contribution >= next.Exp, (uint)ranks.findByLevel((int)record.Rank)!.Titles[0]);
        });
        // isDue comes before IsTime, because IsTime starts the hour's pause as soon as it is
        // asked. A refused promotion falls through to the office.
        if (isDue && IsTime("rank", 3600) && Ask(MessageId.ReqAdvancementRank, new ReqAdvancementRank { Rank = next }) == ErrorCode.NoError)
            return Spend(30, $"is promoted to rank {next}");
        return Look(static ruler => ruler.Record.Title) != office && IsTime("office", 3600)
            && Ask(MessageId.ReqElectionTitle, new ReqElectionTitle { Title = office }) == ErrorCode.NoError && Spend(15, $"takes office {office}");
    }

    private bool ServeCity()
    {
        // Clones keep the list stable while later requests change the quests on the server.
        var quests = Look(static ruler => ruler.Get<QuestLog>().Quests.Where(static quest => !quest.IsRewardQuest).Select(static quest => quest.Clone()).ToList());
        if (quests.Find(static quest => quest.State == QuestState.FinishQuest) is { } done)
            return Submit(done);
        foreach (var quest in quests.Where(static quest => quest.State == QuestState.AcceptQuest))
        {
            // The pause belongs to one quest, so a quest that can't proceed doesn't hold up the
            // others.
            if (IsTime($"quest {quest.Uid}", 120) && Work(quest))
                return true;
        }

        // A title without a row in the table leaves room for one accepted quest.
        var room = Look(static ruler => ruler.Realm.Tables.Get<TitleTitleTable>().findById((int)ruler.Record.Title)?.NumGetQuest ?? 1);
        if (quests.Count(static quest => quest.State == QuestState.AcceptQuest) >= room || !IsTime("quests", 60) || quests.Find(quest => quest.State == QuestState.NotAcceptQuest && IsWithinReach(quest)) is not { } chosen)
            return false;
        // Only a search that finds nothing should cost the 60 seconds. With a candidate found, the
        // chore may run again at once, for example after buying the order.
        rests.Remove("quests");
        var order = Look(ruler => ruler.Realm.Tables.Get<QuestQuestTable>().findById((int)chosen.Type)!.Type == Hufu.Tables.QuestType.MILITARY) ? MilitaryOrder : Decree;
        // A purchase is an action of its own; the quest itself is accepted in a later call, which
        // then finds the order in the bag.
        if (Look(ruler => Bag.Stack(ruler, order)) == null)
            return (IsTime("orders", 1800) && Buy(CityShop, order)) || Lack("an order for a quest");
        return Ask(MessageId.ReqAcceptQuest, new ReqAcceptQuest { QuestId = chosen.Uid }) == ErrorCode.NoError && Spend(15, $"takes the quest {chosen.Type}");
    }

    private bool Submit(QuestInfoAck quest, ulong goods = 0) =>
        Ask(MessageId.ReqSubmitQuest, new ReqSubmitQuest { QuestId = quest.Uid, AddData = goods }) == ErrorCode.NoError && Spend(20, $"hands in the quest {quest.Type}");

    private bool IsWithinReach(QuestInfoAck quest) => quest.Type switch
    {
        QuestKind.Befriend or QuestKind.Induce => false,
        QuestKind.BattleCateran => IsWorthy(quest.Data.Battle.BattleId),
        QuestKind.BattleTeam => IsWorthy(quest.Data.BattleTeam.BattleId),
        _ => true,
    };

    private bool Work(QuestInfoAck quest)
    {
        switch (quest.Type)
        {
            case QuestKind.ConstructAgriculture or QuestKind.ConstructBusiness or QuestKind.ConstructMilitary or QuestKind.ConscriptionQuest:
                var city = Look(_ => quest.City);
                // Takes heroes whose cooldown is over, with one hero per class, up to the size of
                // a team.
                var heroes = Look(static ruler => ruler.Heroes.Where(hero => ruler.Realm.Left(hero.CdTime) == 0)
                    .DistinctBy(hero => Recruiting.Card(ruler, hero).Class).Take(Player.TeamSize).Select(static hero => hero.Udid).ToList());
                return heroes.Count == 0 ? Lack("rested heroes for the city's work")
                    : Ride(city) && Do(quest, heroes);
            case QuestKind.VisitQuest:
                return Ride(quest.Data.Visit.City) && Do(quest, []);
            case QuestKind.Discovery:
                return (quest.Data.Discovery.EnemyPath != 0 || Ride(quest.Data.Discovery.City)) && Do(quest, []);
            case QuestKind.BattleCateran:
                // Fight also returns true after a defeat. IsWorthy then blocks this battle for an
                // hour, so the quest isn't fought again straight away.
                return Fight(quest.Data.Battle.BattleId, "bandits of a quest");
            case QuestKind.BattleTeam:
                return Fight(quest.Data.BattleTeam.BattleId, "rivals of a quest");
            case QuestKind.Collection:
                // Doesn't count the goods itself: a refused submission is taken as the sign that
                // something is still lacking.
                return Submit(quest) || Lack($"{quest.Data.Collection.Target} {quest.Data.Collection.CollectionType} for a quest");
            case QuestKind.HandInItem:
                var wanted = quest.Data.HandInItem;
                // One stack must hold the whole amount: with a target of 10, stacks of 6 and 4
                // don't match. For a group, an item listed under the group's id will do.
                var stack = Look(ruler => ruler.Items.FirstOrDefault(stack => stack.Num >= wanted.Target && (stack.Id == wanted.ItemId || (wanted.IsGroup
                    && ruler.Realm.Tables.Get<QuestHandInItemGroupTable>().some(row => row.GroupID == wanted.GroupId && row.ItemId == stack.Id))))?.Uid ?? 0);
                return stack == 0 ? Buy(CityShop, wanted.ItemId, wanted.Target) || Lack($"item {wanted.ItemId} for a quest") : Submit(quest, stack);
            case QuestKind.Purchase:
                var order = quest.Data.Purchase;
                // Buys only the difference: with a target of 10 and 4 in the bag, 6 are bought.
                return Ride(order.City) && Buy(CityShop, order.Item, order.Target - Look(ruler => Bag.Stack(ruler, order.Item)?.Num ?? 0));
            default:
                return false;
        }
    }

    private bool Do(QuestInfoAck quest, IReadOnlyList<ulong> heroes) =>
        Ask(MessageId.ReqDoQuest, new ReqDoQuest { QuestId = quest.Uid, HeroIds = { heroes } }) == ErrorCode.NoError && Spend(30, $"does the quest {quest.Type}");
}
