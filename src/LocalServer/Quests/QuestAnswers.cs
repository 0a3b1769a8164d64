using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using QuestKind = NetMsg.QuestType;

namespace Hufu.LocalServer.Quests;

/// <summary>Answers requests to accept, do, delegate and hand in the quests of the city hall.</summary>
internal static class QuestAnswers
{
    [Answers(MessageId.ReqQuestList)]
    public static QuestListAck List(Player player) => player.Get<QuestLog>().List();

    [Answers(MessageId.ReqQuestInfo)]
    public static QuestInfoAck Show(Player player, ReqQuestInfo request) => player.Get<QuestLog>().Show(player.Get<QuestLog>().Own(request.Uid));

    /// <summary>Accepts a quest. This costs a military order for military quests, and a government decree for all others.</summary>
    [Answers(MessageId.ReqAcceptQuest)]
    public static AcceptQuestAck Accept(Player player, ReqAcceptQuest request)
    {
        var log = player.Get<QuestLog>();
        var tables = player.Realm.Tables;
        var quest = log.Own(request.QuestId, QuestState.NotAcceptQuest);
        var underWay = log.Quests.Count(other => other is { IsRewardQuest: false, State: QuestState.AcceptQuest or QuestState.FinishQuest });
        Refusal.Unless(underWay < (tables.Get<TitleTitleTable>().findById((int)player.Record.Title)?.NumGetQuest ?? 1), ErrorCode.TooManyRecvQuest);
        var isMilitary = tables.Get<QuestQuestTable>().findById((int)quest.Type)?.Type == Hufu.Tables.QuestType.MILITARY;
        Bag.TakeOne(player, isMilitary ? ItemType.ITEM_MILITARY_ORDER : ItemType.ITEM_GOVERNMENT_DECREE);
        quest.State = QuestState.AcceptQuest;
        Deliveries.Begin(player, quest);
        BanditHunts.Begin(player, quest);
        return new AcceptQuestAck { QuestId = quest.Uid };
    }

    [Answers(MessageId.ReqDoQuest)]
    public static DoQuestAck Do(Player player, ReqDoQuest request)
    {
        var log = player.Get<QuestLog>();

        // After a search that has found a hero, the client sends this request a second time. The hero has already joined the player, so do nothing.
        if (log.Own(request.QuestId) is { Type: QuestKind.Discovery, State: QuestState.FinishQuest })
            return new DoQuestAck { QuestId = request.QuestId };

        var quest = log.Own(request.QuestId, QuestState.AcceptQuest);
        switch (quest.Type)
        {
            case QuestKind.ConstructAgriculture or QuestKind.ConstructBusiness or QuestKind.ConstructMilitary or QuestKind.ConscriptionQuest:
                return CityWork.Do(player, quest, request.HeroIds);
            case QuestKind.VisitQuest:
                Calls.Visit(player, quest);
                break;
            case QuestKind.Discovery:
                Searches.Do(player, quest);
                break;
            default:
                throw new Refusal(ErrorCode.QuestPositionError);
        }

        return new DoQuestAck { QuestId = quest.Uid, Effect = 1 };
    }

    [Answers(MessageId.ReqSubmitQuest)]
    public static SubmitQuestAck Submit(Player player, ReqSubmitQuest request)
    {
        var log = player.Get<QuestLog>();
        var quest = log.Own(request.QuestId);
        if (quest.State == QuestState.AcceptQuest)
            Deliveries.HandIn(player, quest, request.AddData);
        else
            Refusal.Unless(quest.State == QuestState.FinishQuest, ErrorCode.TargetUnfinished);
        log.End(quest, QuestState.SubmitQuest);
        player.Did(GoalType.QUEST);
        player.Give(quest.Reward!.Clone());
        return new SubmitQuestAck { QuestId = quest.Uid };
    }

    /// <summary>
    /// Replaces the quests that are over or that the player hasn't accepted, and charges the player for this. If no quest can be replaced, for
    /// example because all of them are in progress, the player pays nothing. The client waits for the list of quests, so the list is sent even if it
    /// hasn't changed.
    /// </summary>
    [Answers(MessageId.ReqRefreshQuest)]
    public static RefreshQuestAck Refresh(Player player)
    {
        var log = player.Get<QuestLog>();
        var rules = player.Realm.Rules();
        var before = log.List();
        CityHall.Renew(player);
        if (log.List().Equals(before))
            player.Push(MessageId.ReqQuestList, before);
        else
            player.Pay(rules.RefreshCostType, (uint)rules.RefreshCostMoney);
        return new RefreshQuestAck { Success = true };
    }

    /// <summary>
    /// Delegates a quest. The quest then finishes by itself after a random time. For most kinds of quests, a similar quest is also offered to other
    /// players (see <see cref="RewardBoard"/>).
    /// </summary>
    [Answers(MessageId.ReqDeputeQuest)]
    public static DeputeQuestAck Depute(Player player, ReqDeputeQuest request)
    {
        var log = player.Get<QuestLog>();
        var rules = player.Realm.Rules();
        var quest = log.Own(request.QuestId, QuestState.AcceptQuest);
        Refusal.Unless(!quest.IsRewardQuest, ErrorCode.QuestStateError);
        Bag.TakeOne(player, ItemType.ITEM_DEPUTE_QUEST);
        var seconds = (uint)player.Realm.Chance.Next(rules.DeputeTimeMin, rules.DeputeTimeMax + 1);
        log.Depute(quest, seconds);
        player.Realm.Get<RewardBoard>().Post(player, quest.Type, (int)quest.Title, seconds);
        return new DeputeQuestAck { QuestId = quest.Uid };
    }

    /// <summary>Finishes a delegated quest at once, for one gold per minute left.</summary>
    [Answers(MessageId.ReqClearDeputeQuestCD)]
    public static ClearDeputeQuestCDAck Hurry(Player player, ReqClearDeputeQuestCD request)
    {
        var log = player.Get<QuestLog>();
        var quest = log.Own(request.QuestId, QuestState.DeputedQuest);
        player.Pay(CurrencyType.GOLD, GameCalendar.MinutesBegun(log.Show(quest).DeputeLeftTime));
        log.Finish(quest);
        return new ClearDeputeQuestCDAck { QuestId = quest.Uid };
    }
}
