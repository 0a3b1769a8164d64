/*
 * Puts the caller's arguments into a protobuf message and hands it, with its message type, to send
 * or Call. Methods without a callback give the caller no result, so whoever needs the outcome has
 * to pick it up elsewhere. Methods with a callback go through a NetRpc, which stores the reply and
 * then runs the callback. Ids and counts are cast to the unsigned types of the messages without a
 * check, so callers must not pass negative ones. Type is an alias for the enum of message types,
 * not System.Type.
 */
using NetMsg;
using Type = NetMsg.MessageType.Type;

namespace Hufu.Game.Net;

/// <content>Heroes and their items, recruitment, banquets and titles.</content>
public static partial class NetHelper
{
    public static void reqHeroFormation() => send(Type.ReqHeroFormation);

    /// <param name="heroUids">One for every place of the formation, 0 for an empty one.</param>
    public static void SetHeroFormation(int position, IEnumerable<long> heroUids) =>
        send(Type.SetHeroFormation, new SetHeroFormation
        {
            Pos = (uint)position,
            Formation = new Formation { HeroId = { Uids(heroUids) } },
        });

    /// <summary>
    /// Takes the uid of one hero, not a hero class. The callback gets the whole NetRpc, so it can
    /// read the request as well as the reply.
    /// </summary>
    public static void reqClearHeroCD(long heroUid, Action<NetRpc>? callback) =>
        Call(Game, Type.ReqClearHeroCD, new ReqClearHeroCD { HeroId = (ulong)heroUid }, callback);

    public static void reqUseItem(long itemUid, int count, Action<NetRpc>? callback) =>
        Call(Game, Type.ReqUseItem, new ReqUseItem { ItemId = (ulong)itemUid, Num = (uint)count }, callback);

    public static void reqHeroFriendship() => send(Type.ReqHeroFriendship);

    /// <summary>
    /// Every pair becomes one GiftItem: (7001, 3) gives ItemId 7001 and ItemNum 3. The gifts go to
    /// a hero class, so no hero uid is sent. The sequence may be empty but not null, because Select
    /// throws on null.
    /// </summary>
    public static void reqGiveHeroGift(int heroClass, IEnumerable<(long Uid, int Count)> gifts, Action<NetRpc>? callback) =>
        Call(Game, Type.ReqGiveHeroGift, new ReqGiveHeroGift
        {
            HeroClass = (uint)heroClass,
            Item = { gifts.Select(static gift => new GiftItem { ItemId = (ulong)gift.Uid, ItemNum = (uint)gift.Count }) },
        }, callback);

    public static void ReqHeroClass(IEnumerable<int>? classIds) => send(Type.ReqHeroClass, new ReqHeroClass { ClassId = { Numbers(classIds) } });

    /// <summary>
    /// Needs both the class and the uid of the hero. The two are separate numbers that convert
    /// silently from int to long, so a swap of class and uid is caught by the compiler only when
    /// the uid is a long.
    /// </summary>
    public static void ReqStudySkill(int heroClass, long heroUid, int skillId, Action<NetRpc>? callback) =>
        Call(Game, Type.ReqStudySkill, new ReqStudySkill
        {
            HeroClass = (uint)heroClass,
            HeroId = (ulong)heroUid,
            SkillId = (uint)skillId,
        }, callback);

    /// <summary>
    /// The property is already the enum of the message and goes out without a cast.
    /// </summary>
    public static void ReqStudyProperty(int heroClass, long heroUid, HeroPropertyType property, Action<NetRpc>? callback) =>
        Call(Game, Type.ReqStudyProperty, new ReqStudyProperty
        {
            HeroClass = (uint)heroClass,
            HeroId = (ulong)heroUid,
            Type = property,
        }, callback);

    public static void ReqAdvancementRank(int rank) => send(Type.ReqAdvancementRank, new ReqAdvancementRank { Rank = (uint)rank });

    public static void ReqRankTitle(int rank) => send(Type.ReqRankTitle, new ReqRankTitle { Rank = (uint)rank });

    public static void ReqTitleInfo(int title) => send(Type.ReqTitleInfo, new ReqTitleInfo { Title = (uint)title });

    public static void ReqElectionTitle(int title) => send(Type.ReqElectionTitle, new ReqElectionTitle { Title = (uint)title });

    public static void reqRaffleHero(int poolId, int count) =>
        send(Type.ReqRaffleHero, new ReqRaffleHero { Id = (uint)poolId, Num = (uint)count });

    /// <summary>Asks for the draws left in all pools.</summary>
    public static void reqRaffleHeroTimes() => send(Type.ReqRaffleHeroTimes, new ReqRaffleHeroTimes());

    /// <summary>
    /// Unlike the other methods with a callback here, this one hands over the reply itself instead
    /// of the NetRpc. The callback's type picks the Create overload that wraps it and passes on
    /// call.Response. It runs on the main thread, which is the default of Create.
    /// </summary>
    public static void reqRecruitHero(int recruitId, Action<NetMessage>? callback) =>
        send(NetRpc.Create(Type.ReqRecruitHero, new ReqRecruitHero { RecruitId = (uint)recruitId }, callback));

    /// <summary>
    /// Easily mistaken for reqRecruitHero: this one takes several recruit ids and has no callback.
    /// </summary>
    public static void reqRecruitedHero(IEnumerable<int>? recruitIds) =>
        send(Type.ReqRecruitedHero, new ReqRecruitedHero { RecruitIds = { Numbers(recruitIds) } });

    public static void reqAtlasHero(int heroClassId) => send(Type.ReqAtlasHero, new ReqAtlasHero { Heroclassid = (uint)heroClassId });

    public static void reqBanquetInfo() => send(Type.ReqBanquetInfo);

    /// <summary>
    /// Banquet uids are ulong in the game too, so no cast is needed, unlike the long uids of heroes
    /// and items.
    /// </summary>
    public static void reqBanquetHero(ulong banquetUid) => send(Type.ReqBanquetHero, new ReqBanquetHero { Uid = banquetUid });

    public static void reqCreateBanquet(long itemUid, IEnumerable<long>? invitedUids) =>
        send(Type.ReqCreateBanquet, new ReqCreateBanquet { BanquetItemUid = (ulong)itemUid, InvitationUid = { Uids(invitedUids) } });

    public static void reqGeneralSoul() => send(Type.ReqHeroGeneralSoul);

    /// <summary>
    /// HeroId carries a hero class id here, while in the messages about learning and cooldowns it
    /// carries the uid of one hero.
    /// </summary>
    public static void reqGeneralSoulExchangeHero(int heroClassId, Action<NetRpc>? callback) =>
        Call(Game, Type.ReqGeneralSoulExchangeHero, new ReqGeneralSoulExchangeHero { HeroId = (uint)heroClassId }, callback);

    public static void reqHeroLearnCD() => send(Type.ReqUserLearnVsCD);

    /// <summary>
    /// The items are cloned while the message is being filled, so a later change to the caller's
    /// objects can't alter the request. Null items count as an empty list, because a repeated
    /// protobuf field refuses null.
    /// </summary>
    public static void reqWriteSkillBook(long heroUid, IEnumerable<ItemInfo>? items) =>
        send(Type.ReqWriteSkillBook, new ReqWriteSkillBook
        {
            HeroId = (ulong)heroUid,
            Items = { items?.Select(static item => item.Clone()) ?? [] },
        });

    public static void reqSkillFragmnet() => send(Type.CSReqSkillFragment);
}
