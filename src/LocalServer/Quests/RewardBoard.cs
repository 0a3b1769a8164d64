using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using QuestKind = NetMsg.QuestType;

namespace Hufu.LocalServer.Quests;

/// <summary>
/// The board of delegated quests. Players post quests here, and other players can take them. If there are too few, quests of computer players are
/// added.
/// </summary>
internal sealed class RewardBoard : RealmPart
{
    private const int LeastOffers = 8;
    private const int Rows = 10;

    /// <summary>Kinds of quests that can be on the board. The board can't show other kinds, because the client has no texts for them there.</summary>
    private static readonly QuestKind[] kinds =
    [
        QuestKind.ConstructAgriculture, QuestKind.ConstructBusiness, QuestKind.ConstructMilitary, QuestKind.BattleCateran, QuestKind.VisitQuest,
        QuestKind.ConscriptionQuest, QuestKind.Discovery, QuestKind.Collection, QuestKind.HandInItem,
    ];

    private readonly List<Posting> postings = [];

    public void Post(Player poster, QuestKind kind, int title, uint seconds)
    {
        postings.RemoveAll(posting => Realm.Left(posting.Until) == 0);
        if (kinds.Contains(kind))
            postings.Add(new Posting(Realm.NextId(), poster.Id, kind, title, Realm.Now + seconds));
    }

    /// <summary>
    /// Returns the quests that the player has already taken from the board, followed by quests that other players have posted. Only includes posted
    /// quests for which the player's rank is high enough.
    /// </summary>
    [Answers(MessageId.ReqRewardQuest)]
    private static RewardQuestAck Look(Player player)
    {
        var board = player.Realm.Get<RewardBoard>();
        board.FillUp(player);
        var taken = player.Get<QuestLog>().Quests.Where(quest => quest.IsRewardQuest)
            .Select(quest => board.Show(quest.Uid, quest.Type, (int)quest.Title, quest.Reward));
        var posted = board.OffersFor(player).Take(Rows).Select(posting => board.Show(posting.Id, posting.Kind, posting.Title, AwardOf(player, posting)));
        return new RewardQuestAck { Quest = { taken, posted } };
    }

    /// <summary>
    /// Takes a quest from the board. This is free, whereas accepting a quest in the city hall costs an item (a government decree or a military
    /// order).
    /// </summary>
    [Answers(MessageId.ReqAcceptRewardQuest)]
    private static AcceptRewardQuestAck Take(Player player, ReqAcceptRewardQuest request)
    {
        var board = player.Realm.Get<RewardBoard>();
        var log = player.Get<QuestLog>();
        var posting = board.OffersFor(player).FirstOrDefault(posting => posting.Id == request.QuestId) ?? throw new Refusal(ErrorCode.QuestNotFound);
        Refusal.Unless(player.ReadAttribute(USER_ATTR.SVR_DAY_REWARD_QUEST_NUMBER) < player.Realm.Rules().RewardMaxLimitNum, ErrorCode.TooManyAcceptRewardQuest);
        Refusal.Unless(log.Quests.Count(quest => quest.IsRewardQuest) < Rows, ErrorCode.TooManyRecvQuest);
        player.AddToAttribute(USER_ATTR.SVR_DAY_REWARD_QUEST_NUMBER, 1);
        board.postings.Remove(posting);
        var quest = log.Quests.Add(CityHall.Draw(player, posting.Kind, posting.Title, posting.Id));
        quest.IsRewardQuest = true;
        quest.State = QuestState.AcceptQuest;
        quest.Reward = AwardOf(player, posting);
        return new AcceptRewardQuestAck { QuestId = quest.Uid };
    }

    [Answers(MessageId.ReqGiveUpRewardQuest)]
    private static GiveUpRewardQuestAck GiveUp(Player player, ReqGiveUpRewardQuest request)
    {
        var log = player.Get<QuestLog>();
        var quest = log.Own(request.QuestId, QuestState.AcceptQuest);
        Refusal.Unless(quest.IsRewardQuest, ErrorCode.QuestStateError);
        log.End(quest, QuestState.GiveUpQuest);
        return new GiveUpRewardQuestAck { QuestId = quest.Uid };
    }

    private static Award AwardOf(Player taker, Posting posting) => Treasury.Reckon(taker, QuestTerms.AwardOf(taker.Realm.Tables, posting.Kind, posting.Title));

    private IEnumerable<Posting> OffersFor(Player player) =>
        postings.Where(posting => posting.Poster != player.Id && Realm.Left(posting.Until) > 0 && RankOf(posting.Title) <= player.Record.Rank);

    private void FillUp(Player player)
    {
        var posters = Realm.Rulers.Computers;
        var rules = Realm.Rules();
        var ranks = Realm.Tables.Get<TitleRankTable>().filter(rank => rank.Level <= player.Record.Rank);
        while (posters.Count > 0 && OffersFor(player).Count() < LeastOffers)
        {
            var kind = Any([.. kinds.Except(OffersFor(player).Select(posting => posting.Kind))]);
            Post(Any(posters), kind, Any(ranks).Titles[0], (uint)Realm.Chance.Next(rules.DeputeTimeMin, rules.DeputeTimeMax + 1));
        }

        T Any<T>(IReadOnlyList<T> choices) => choices[Realm.Chance.Next(choices.Count)];
    }

    private int RankOf(int title) => Realm.Tables.Get<TitleRankTable>().findByTitle(title)?.Level ?? 0;

    private RewardQuest Show(ulong id, QuestKind kind, int title, Award? award) =>
        new() { Id = id, Type = (uint)kind, Title = (uint)title, Rank = (uint)RankOf(title), Award = award };

    private sealed record Posting(ulong Id, uint Poster, QuestKind Kind, int Title, uint Until);
}
