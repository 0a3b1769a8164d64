/*
 * Builds the requests for quests, adventures, the gauntlet, biographies and goals. Only reqDoQuest
 * and ReqBioStepDone take a callback and use Call; the others go out through send. The adventure
 * requests come in two families: those whose message ids start with ReqAdvanture, and those that
 * start with NewAdv and name an event by its area and event id. Both ways to report a biography
 * step let Util.reqBioStepDone build the body, so a change there affects both.
 */
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.Net;

/// <content>Requests for quests, adventures, the gauntlet (a series of battles), biographies and goals.</content>
public static partial class NetHelper
{
    public static void reqQuestList() => send(MessageId.ReqQuestList);

    public static void reqQuestInfo(long questUid) => send(MessageId.ReqQuestInfo, new ReqQuestInfo { Uid = (ulong)questUid });

    /// <summary>
    /// Sends the heroes along with the quest. Their ids are long, so they go through Uids first,
    /// unlike those of reqDoAdvEvent, which are ulong already.
    /// </summary>
    public static void reqDoQuest(long questUid, IEnumerable<long>? heroUids, Action<NetRpc>? callback) =>
        Call(Game, MessageId.ReqDoQuest, new ReqDoQuest { QuestId = (ulong)questUid, HeroIds = { Uids(heroUids) } }, callback);

    /// <summary>
    /// The item is sent in the general field AddData, so its meaning depends on the quest.
    /// </summary>
    public static void reqSubmitQuest(long questUid, long item) =>
        send(MessageId.ReqSubmitQuest, new ReqSubmitQuest { QuestId = (ulong)questUid, AddData = (ulong)item });

    public static void reqAcceptQuest(long questUid) => send(MessageId.ReqAcceptQuest, new ReqAcceptQuest { QuestId = (ulong)questUid });

    public static void reqRewardQuest() => send(MessageId.ReqRewardQuest);

    /// <summary>
    /// Reward quests have their own messages, and their ids are ulong here. Passing such an id to
    /// reqAcceptQuest would send a different request.
    /// </summary>
    public static void reqAcceptRewardQuest(ulong questUid) => send(MessageId.ReqAcceptRewardQuest, new ReqAcceptRewardQuest { QuestId = questUid });

    public static void reqGiveUpRewardQuest(ulong questUid) => send(MessageId.ReqGiveUpRewardQuest, new ReqGiveUpRewardQuest { QuestId = questUid });

    public static void reqAdvantureInfo() => send(MessageId.ReqAdvantureInfo);

    public static void reqAdvantue() => send(MessageId.ReqAdvanture);

    public static void reqAdvantureDone(int eventId) => send(MessageId.ReqAdvantureEventDone, new ReqAdvantureEventDone { Id = (uint)eventId });

    public static void reqAdvInfo(int type) => send(MessageId.NewAdvInfoReq, new NewAdvInfoReq { Type = (uint)type });

    /// <summary>
    /// The ids are passed without a cast because the fields of the NewAdv event messages are
    /// signed, whereas the Type in reqAdvInfo is unsigned.
    /// </summary>
    public static void reqNewAdvanture(int areaId, int eventId) =>
        send(MessageId.NewAdvEventReq, new NewAdvEventReq { Wareid = areaId, Eventid = eventId });

    /// <summary>
    /// Wraps the values in a NewAdvEventData, where the area id is called Wid and the event id Eid.
    /// The neighbouring requests call the same two numbers Wareid and Eventid.
    /// </summary>
    public static void reqUpdateEventInfo(int areaId, int eventId, uint state, int score) =>
        send(MessageId.NewAdvEventInfoReq, new NewAdvEventInfoReq
        {
            Event = new NewAdvEventData { Wid = areaId, Eid = eventId, State = state, Score = score },
        });

    /// <summary>
    /// Null heroes are sent as an empty list, because adding a null sequence to a protobuf list
    /// throws.
    /// </summary>
    public static void reqDoAdvEvent(int areaId, int eventId, IEnumerable<ulong>? heroUids) =>
        send(MessageId.NewAdvEventDoReq, new NewAdvEventDoReq { Wareid = areaId, Eventid = eventId, Heroids = { heroUids ?? [] } });

    public static void reqAdvDone(int areaId, int eventId) =>
        send(MessageId.NewAdvEventDoneReq, new NewAdvEventDoneReq { Wareid = areaId, Eventid = eventId });

    public static void reqCycleBattle() => send(MessageId.ReqCycleBattle);

    public static void reqRefresshCycle() => send(MessageId.ReqRefresshCycle);

    public static void reqSelectCycleDiff(int difficulty) => send(MessageId.ReqSelectCycleDiff, new ReqSelectCycleDiff { Difficulty = (uint)difficulty });

    public static void reqCycleBattleInfo() => send(MessageId.ReqCycleBattleInfo);

    public static void reqCSCycleClearReq() => send(MessageId.CSCycleClearReq);

    public static void reqBioHeroInfo() => send(MessageId.ReqBioHeroInfo);

    public static void reqBioCountryInfo() => send(MessageId.ReqBioCountryInfo);

    /// <summary>
    /// The flag decides how the biography id is read: for a hero's biography it is the hero's
    /// class, as the call in ReqBioStepDone shows. That method differs from this one only in the
    /// case of its first letter, but it also shows the waiting page and takes a callback.
    /// </summary>
    public static void reqBioStepDone(bool isHeroBiography, int biographyId, int chapterId, int stepId) =>
        send(MessageId.ReqBioStepDone, Util.reqBioStepDone(isHeroBiography, biographyId, chapterId, stepId));

    /// <summary>Reports a completed step of a hero's biography. Shows the waiting page, which <paramref name="callback"/> must hide.</summary>
    public static void ReqBioStepDone(int heroClass, int chapterId, int stepId, Action<NetRpc>? callback)
    {
        // Raised before the request goes out, so that the page is already showing when the
        // callback hides it. In the opposite order, a quick answer could hide the page first, and
        // it would then stay open. A caller that passes null must hide the page in another way.
        Speech.OnWait.Raise();
        Call(Game, MessageId.ReqBioStepDone, Util.reqBioStepDone(true, heroClass, chapterId, stepId), callback);
    }

    public static void reqGoal() => send(MessageId.ReqGoal);

    public static void reqFinishGoal() => send(MessageId.ReqFinishGoal);
}
