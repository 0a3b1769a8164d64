/*
 * Builds the requests for heroes: formations, items and gifts, learning, ranks and titles,
 * recruitment and banquets. Queries and simple orders use send and take no callback. Actions whose
 * result the caller wants to handle use Call with Game as the target and get a NetRpc back;
 * reqRecruitHero is the exception and wraps its own request. Two kinds of hero number occur and
 * must not be mixed up: a class id, an int that is sent as uint, and the id of a single hero, a
 * long that is sent as ulong.
 */
using NetMsg;

namespace Hufu.Game.Net;

/// <content>Requests for heroes and their items, recruitment, banquets and offices (titles).</content>
public static partial class NetHelper
{
    public static void reqHeroFormation() => send(MessageId.ReqHeroFormation);

    /// <param name="position">Index of the formation.</param>
    /// <param name="heroUids">Ids of the heroes, one for each place in the formation; 0 for an empty place.</param>
    public static void SetHeroFormation(int position, IEnumerable<long> heroUids) =>
        send(MessageId.SetHeroFormation, new SetHeroFormation
        {
            Pos = (uint)position,
            Formation = new Formation { HeroId = { Uids(heroUids) } },
        });

    public static void reqClearHeroCD(long heroUid, Action<NetRpc>? callback) =>
        Call(Game, MessageId.ReqClearHeroCD, new ReqClearHeroCD { HeroId = (ulong)heroUid }, callback);

    public static void reqUseItem(long itemUid, int count, Action<NetRpc>? callback) =>
        Call(Game, MessageId.ReqUseItem, new ReqUseItem { ItemId = (ulong)itemUid, Num = (uint)count }, callback);

    public static void reqHeroFriendship() => send(MessageId.ReqHeroFriendship);

    /// <summary>
    /// Each pair becomes one GiftItem in the given order: (7, 2) and (9, 1) give two entries, and a
    /// repeated id gives two entries rather than a sum. The gifts must not be null, because Select
    /// throws on null; the lists of several other requests here may be null.
    /// </summary>
    public static void reqGiveHeroGift(int heroClass, IEnumerable<(long Uid, int Count)> gifts, Action<NetRpc>? callback) =>
        Call(Game, MessageId.ReqGiveHeroGift, new ReqGiveHeroGift
        {
            HeroClass = (uint)heroClass,
            Item = { gifts.Select(static gift => new GiftItem { ItemId = (ulong)gift.Uid, ItemNum = (uint)gift.Count }) },
        }, callback);

    public static void ReqHeroClass(IEnumerable<int>? classIds) => send(MessageId.ReqHeroClass, new ReqHeroClass { ClassId = { Numbers(classIds) } });

    /// <summary>
    /// Takes both numbers of the hero, its class and its own id, and the skill to learn.
    /// </summary>
    public static void ReqStudySkill(int heroClass, long heroUid, int skillId, Action<NetRpc>? callback) =>
        Call(Game, MessageId.ReqStudySkill, new ReqStudySkill
        {
            HeroClass = (uint)heroClass,
            HeroId = (ulong)heroUid,
            SkillId = (uint)skillId,
        }, callback);

    /// <summary>
    /// The property is passed on without a cast, because the message field has the same enum type.
    /// A new value must therefore be added to HeroPropertyType itself.
    /// </summary>
    public static void ReqStudyProperty(int heroClass, long heroUid, HeroPropertyType property, Action<NetRpc>? callback) =>
        Call(Game, MessageId.ReqStudyProperty, new ReqStudyProperty
        {
            HeroClass = (uint)heroClass,
            HeroId = (ulong)heroUid,
            Type = property,
        }, callback);

    /// <summary>
    /// This request and ReqRankTitle take a rank, whereas ReqTitleInfo and ReqElectionTitle take a
    /// title. All four parameters are plain ints, so the compiler won't notice a mix-up.
    /// </summary>
    public static void ReqAdvancementRank(int rank) => send(MessageId.ReqAdvancementRank, new ReqAdvancementRank { Rank = (uint)rank });

    public static void ReqRankTitle(int rank) => send(MessageId.ReqRankTitle, new ReqRankTitle { Rank = (uint)rank });

    public static void ReqTitleInfo(int title) => send(MessageId.ReqTitleInfo, new ReqTitleInfo { Title = (uint)title });

    public static void ReqElectionTitle(int title) => send(MessageId.ReqElectionTitle, new ReqElectionTitle { Title = (uint)title });

    public static void reqRaffleHero(int poolId, int count) =>
        send(MessageId.ReqRaffleHero, new ReqRaffleHero { Id = (uint)poolId, Num = (uint)count });

    /// <summary>
    /// Asks the server how long the player must wait until they can recruit a random hero for free. Each pool of heroes has its own waiting time.
    /// This request doesn't name any pools, so the local servers return an empty list. To get waiting times from the local servers, send a
    /// <c>ReqRaffleHeroTimes</c> with the ids of the pools instead.
    /// </summary>
    public static void reqRaffleHeroTimes() => send(MessageId.ReqRaffleHeroTimes, new ReqRaffleHeroTimes());

    /// <summary>
    /// Its callback receives a NetMessage, while the callbacks given to Call in this class receive
    /// a NetRpc. So the request is wrapped with NetRpc.Create, which takes the callback, and the
    /// result is handed to send.
    /// </summary>
    public static void reqRecruitHero(int recruitId, Action<NetMessage>? callback) =>
        send(NetRpc.Create(MessageId.ReqRecruitHero, new ReqRecruitHero { RecruitId = (uint)recruitId }, callback));

    public static void reqRecruitedHero(IEnumerable<int>? recruitIds) =>
        send(MessageId.ReqRecruitedHero, new ReqRecruitedHero { RecruitIds = { Numbers(recruitIds) } });

    public static void reqAtlasHero(int heroClassId) => send(MessageId.ReqAtlasHero, new ReqAtlasHero { Heroclassid = (uint)heroClassId });

    public static void reqBanquetInfo() => send(MessageId.ReqBanquetInfo);

    public static void reqBanquetHero(ulong banquetUid) => send(MessageId.ReqBanquetHero, new ReqBanquetHero { Uid = banquetUid });

    /// <summary>
    /// Names the banquet by the id of the item that is used for it, not by a banquet id as in
    /// reqBanquetHero.
    /// </summary>
    public static void reqCreateBanquet(long itemUid, IEnumerable<long>? invitedUids) =>
        send(MessageId.ReqCreateBanquet, new ReqCreateBanquet { BanquetItemUid = (ulong)itemUid, InvitationUid = { Uids(invitedUids) } });

    public static void reqGeneralSoul() => send(MessageId.ReqHeroGeneralSoul);

    /// <summary>
    /// The field HeroId holds a class id here, although in ReqClearHeroCD a field of the same name
    /// holds the id of a single hero. The field is only a uint, so a 64-bit hero id wouldn't fit.
    /// </summary>
    public static void reqGeneralSoulExchangeHero(int heroClassId, Action<NetRpc>? callback) =>
        Call(Game, MessageId.ReqGeneralSoulExchangeHero, new ReqGeneralSoulExchangeHero { HeroId = (uint)heroClassId }, callback);

    /// <summary>
    /// The method and its message have different names: search for ReqUserLearnVsCD to find the
    /// other uses.
    /// </summary>
    public static void reqHeroLearnCD() => send(MessageId.ReqUserLearnVsCD);

    /// <summary>
    /// The items are cloned so that the request doesn't share objects with the caller, who may
    /// change them before the message is converted to bytes. Null items give an empty list.
    /// </summary>
    public static void reqWriteSkillBook(long heroUid, IEnumerable<ItemInfo>? items) =>
        send(MessageId.ReqWriteSkillBook, new ReqWriteSkillBook
        {
            HeroId = (ulong)heroUid,
            Items = { items?.Select(static item => item.Clone()) ?? [] },
        });

    public static void reqSkillFragmnet() => send(MessageId.CSReqSkillFragment);
}
