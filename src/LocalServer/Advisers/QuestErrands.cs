using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Shareproto;
using QuestKind = NetMsg.QuestType;

namespace Hufu.LocalServer.Advisers;

/// <summary>
/// Errands on which an adviser does quests of the city hall. The adviser does one quest at a time, and government quests before military quests. Each
/// quest uses up an item: a government decree or a military order. The items for all quests are taken from the bag at the start.
/// </summary>
internal static class QuestErrands
{
    /// <summary>Returns the time at which the adviser completes the next quest, in Unix seconds. Returns 0 if there is no next quest.</summary>
    public static uint NextDone(Council council, WorkAgentEvent errand) => errand is { Quest: { } plan, Status: WorkAgentStatus.Doing }
        ? errand.Starttime + (plan.Finishgovnum + plan.Finishmilnum + 1) * (uint)council.AdviserOf(errand).QuestSec
        : 0;

    public static void DoNext(Player player, WorkAgentEvent errand)
    {
        var plan = errand.Quest;
        var isMilitary = plan.Finishgovnum == plan.Govnum;
        if (isMilitary)
            plan.Finishmilnum++;
        else
            plan.Finishgovnum++;
        var kind = Draw(player, isMilitary);
        foreach (var thing in Treasury.Reckon(player, QuestTerms.AwardOf(player.Realm.Tables, kind, (int)player.Record.Title)).Items)
            errand.Bring(thing);
        player.Did(GoalType.QUEST);
        if (plan.Finishgovnum + plan.Finishmilnum == plan.Govnum + plan.Milnum)
            errand.Status = WorkAgentStatus.Finished;
    }

    [Hears]
    private static void Begin(Player player, ErrandBegun news)
    {
        if (news.Errand.Quest is not { } plan)
            return;
        plan.Finishgovnum = 0;
        plan.Finishmilnum = 0;
        Refusal.Unless(plan.Govnum <= news.Adviser.GovQuestNum && plan.Milnum <= news.Adviser.MilQuestNum && plan.Govnum + plan.Milnum > 0, ErrorCode.WrongNumber);
        for (var order = 0; order < plan.Govnum; order++)
            Bag.TakeOne(player, ItemType.ITEM_GOVERNMENT_DECREE);
        for (var order = 0; order < plan.Milnum; order++)
            Bag.TakeOne(player, ItemType.ITEM_MILITARY_ORDER);
    }

    /// <summary>The player gets back the items for the quests that the adviser hasn't done.</summary>
    [Hears]
    private static void Stop(Player player, ErrandStopped news)
    {
        if (news.Errand.Quest is not { } plan)
            return;
        Return(ItemType.ITEM_GOVERNMENT_DECREE, plan.Govnum - plan.Finishgovnum);
        Return(ItemType.ITEM_MILITARY_ORDER, plan.Milnum - plan.Finishmilnum);

        void Return(ItemType order, uint number) => Bag.Put(player, (uint)player.Realm.Tables.Get<ItemPropTable>().findByType(order)[0].ID, number);
    }

    /// <summary>Picks a random government or military quest from those that the player's office offers.</summary>
    private static QuestKind Draw(Player player, bool isMilitary)
    {
        var tables = player.Realm.Tables;
        var office = tables.Get<TitleTitleTable>().findById((int)player.Record.Title)!;
        var fitting = office.Quests.Zip(office.GetQuestsChance).Where(offer =>
            (tables.Get<QuestQuestTable>().findById(offer.First)?.Type == QuestType.MILITARY) == isMilitary).ToList();
        if (fitting.Count > 0)
            return (QuestKind)player.Realm.Chance.Pick(fitting, offer => offer.Second).First;
        return isMilitary ? QuestKind.BattleCateran : QuestKind.ConstructAgriculture;
    }
}
