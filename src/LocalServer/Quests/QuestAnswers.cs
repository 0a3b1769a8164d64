using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using QuestKind = NetMsg.QuestType;

namespace Hufu.LocalServer.Quests;

/// <summary>Answers about the city hall's work: taking it on, doing it, being paid for it.</summary>
internal static class QuestAnswers
{
    [Answers(MessageId.ReqQuestList)]
    public static QuestListAck List(Player player) => new() { QuestList = { player.Get<QuestLog>().Quests.Select(quest => quest.Uid) } };

    [Answers(MessageId.ReqQuestInfo)]
    public static QuestInfoAck Show(Player player, ReqQuestInfo request) => Own(player, request.Uid);

    /// <summary>Work costs an order: a military one for the army's, a decree for everything else.</summary>
    [Answers(MessageId.ReqAcceptQuest)]
    public static AcceptQuestAck Accept(Player player, ReqAcceptQuest request)
    {
        var quest = Own(player, request.QuestId);
        Refusal.Unless(quest.State == QuestState.NotAcceptQuest, ErrorCode.QuestStateError);
        var title = TitleTitleTableCustom.findById(player.Realm.Tables.Get<TitleTitleTable>(), (int)player.Record.Title);
        var underWay = player.Get<QuestLog>().Quests.Count(other => other.State is QuestState.AcceptQuest or QuestState.FinishQuest);
        Refusal.Unless(underWay < (title?.NumGetQuest ?? 1), ErrorCode.TooManyRecvQuest);
        var isMilitary = Row(player, quest)?.Type == Hufu.Tables.QuestType.MILITARY;
        Bag.TakeOne(player, isMilitary ? ItemType.ITEM_MILITARY_ORDER : ItemType.ITEM_GOVERNMENT_DECREE);
        quest.State = QuestState.AcceptQuest;
        return new AcceptQuestAck { QuestId = quest.Uid };
    }

    [Answers(MessageId.ReqDoQuest)]
    public static DoQuestAck Do(Player player, ReqDoQuest request)
    {
        var quest = Own(player, request.QuestId);
        Refusal.Unless(quest.State == QuestState.AcceptQuest, ErrorCode.QuestStateError);
        if (quest.Type is QuestKind.VisitQuest or QuestKind.Discovery)
        {
            if (quest.Data.Discovery is { } search)
                Searches.Do(player, search);
            quest.State = QuestState.FinishQuest;
            return new DoQuestAck { QuestId = quest.Uid, Effect = 1 };
        }
        HeroAnswers.CheckOwn(player, request.HeroIds, ErrorCode.HeroIsInTeam);
        var heroes = request.HeroIds.Select(id => HeroAnswers.Own(player, id)).ToArray();
        Refusal.Unless(heroes.Length > 0, ErrorCode.NoThisHero);
        Refusal.Unless(heroes.All(hero => player.Realm.Left(hero.CdTime) == 0), ErrorCode.DoTaskHeroInCD);
        return Work(player, quest, heroes);
    }

    [Answers(MessageId.ReqSubmitQuest)]
    public static SubmitQuestAck Submit(Player player, ReqSubmitQuest request)
    {
        var quest = Own(player, request.QuestId);
        if (quest.Type == QuestKind.Collection && quest.State == QuestState.AcceptQuest)
            player.Pay(CurrencyType.PROVISIONS, quest.Data.Collection.Target);
        else
            Refusal.Unless(quest.State == QuestState.FinishQuest, ErrorCode.TargetUnfinished);
        quest.State = QuestState.SubmitQuest;
        player.Did(GoalType.QUEST, subject: (uint)quest.Type);
        if (CityHall.Reward(quest) is { } reward)
            player.Give(reward.Clone());
        return new SubmitQuestAck { QuestId = quest.Uid };
    }

    [Answers(MessageId.ReqRefreshQuest)]
    public static RefreshQuestAck Refresh(Player player)
    {
        var prices = player.Realm.Tables.Get<QuestQuestCommonInfoTable>();
        if (prices.NumRows > 0)
            player.Pay(prices.row(0).RefreshCostType, (uint)prices.row(0).RefreshCostMoney);
        CityHall.Renew(player);
        return new RefreshQuestAck { Success = true };
    }

    private static QuestInfoAck Own(Player player, ulong id) => player.Get<QuestLog>().Quests.Find(id) ?? throw new Refusal(ErrorCode.QuestNotFound);

    private static QuestQuestData? Row(Player player, QuestInfoAck quest) =>
        QuestQuestTableCustom.findById(player.Realm.Tables.Get<QuestQuestTable>(), (int)quest.Type);

    private static DoQuestAck Work(Player player, QuestInfoAck quest, HeroInfo[] heroes)
    {
        var row = Row(player, quest) ?? throw new Refusal(ErrorCode.QuestNotFound);
        var effect = (uint)heroes.Sum(hero => row.Effect(new HeroFacts(player, hero)));
        if (Advance(quest, effect))
            quest.State = QuestState.FinishQuest;
        var rules = player.Realm.Tables.Get<QuestQuestCommonInfoTable>();
        var done = new DoQuestAck { QuestId = quest.Uid, Effect = effect };
        foreach (var hero in heroes)
        {
            hero.CdTime = player.Realm.Now + (uint)(rules.NumRows > 0 ? rules.row(0).HeroCD : 0);
            var gain = new DoQuestAward { HeroId = hero.Udid };
            for (var i = 0; i < Math.Min(row.AwardType.Length, row.AwardNumber.Length); i++)
            {
                gain.AwardType.Add((uint)row.AwardType[i]);
                gain.Awardnum.Add((uint)row.AwardNumber[i]);
                Property(hero, row.AwardType[i]).Exp += (uint)row.AwardNumber[i];
            }
            done.Award.Add(gain);
        }
        return done;
    }

    /// <summary>Adds to what has been done; true when nothing is left to do.</summary>
    private static bool Advance(QuestInfoAck quest, uint effect)
    {
        switch (quest.Type)
        {
            case QuestKind.ConstructAgriculture:
                var farm = quest.Data.Agriculture;
                return (farm.CurTarget = Math.Min(farm.Target, farm.CurTarget + effect)) == farm.Target;
            case QuestKind.ConstructBusiness:
                var trade = quest.Data.Business;
                return (trade.CurTarget = Math.Min(trade.Target, trade.CurTarget + effect)) == trade.Target;
            case QuestKind.ConstructMilitary:
                var drill = quest.Data.ConsMill;
                return (drill.CurTarget = Math.Min(drill.Target, drill.CurTarget + effect)) == drill.Target;
            case QuestKind.ConscriptionQuest:
                var levy = quest.Data.Conscription;
                return (levy.CurTarget = Math.Min(levy.Target, levy.CurTarget + effect)) == levy.Target;
            default:
                throw new Refusal(ErrorCode.QuestPositionError);
        }
    }

    private static HeroAttr Property(HeroInfo hero, DoQuestAwardType property) => property switch
    {
        DoQuestAwardType.STRENGTH => hero.ExtraStrength,
        DoQuestAwardType.LEADERSHIP => hero.ExtraLeadership,
        DoQuestAwardType.WISDOM => hero.ExtraWisdom,
        DoQuestAwardType.CHARM => hero.ExtraCharm,
        _ => hero.ExtraLuck,
    };
}
