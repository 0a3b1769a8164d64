/*
 * Asks for the state of the player's tasks and reports progress on them. For a question in an
 * adventure the order matters: AdventureTalks first sends reqUpdateEventInfo with the new state
 * and score, and calls reqAdvDone once the event about the changed state has arrived. reqDoQuest
 * and ReqBioStepDone give their callback to Call; the other methods use send and return no result
 * to the caller. Adventures of the NewAdv messages are named by an area id together with an event
 * id, quests by a single uid.
 */
using Hufu.Game.Ui;
using NetMsg;
using Type = NetMsg.MessageType.Type;

namespace Hufu.Game.Net;

/// <content>Quests, adventures, cycle battles, biographies and goals.</content>
public static partial class NetHelper
{
    public static void reqQuestList() => send(Type.ReqQuestList);

    public static void reqQuestInfo(long questUid) => send(Type.ReqQuestInfo, new ReqQuestInfo { Uid = (ulong)questUid });

    /// <summary>
    /// The callback is handed the NetRpc with request and reply. The hero uids are long here and
    /// pass through Uids, whereas reqDoAdvEvent takes them as ulong.
    /// </summary>
    public static void reqDoQuest(long questUid, IEnumerable<long>? heroUids, Action<NetRpc>? callback) =>
        Call(Game, Type.ReqDoQuest, new ReqDoQuest { QuestId = (ulong)questUid, HeroIds = { Uids(heroUids) } }, callback);

    /// <summary>
    /// The item travels in the general field AddData, cast from long to ulong.
    /// </summary>
    public static void reqSubmitQuest(long questUid, long item) =>
        send(Type.ReqSubmitQuest, new ReqSubmitQuest { QuestId = (ulong)questUid, AddData = (ulong)item });

    public static void reqAcceptQuest(long questUid) => send(Type.ReqAcceptQuest, new ReqAcceptQuest { QuestId = (ulong)questUid });

    public static void reqRewardQuest() => send(Type.ReqRewardQuest);

    public static void reqAcceptRewardQuest(ulong questUid) => send(Type.ReqAcceptRewardQuest, new ReqAcceptRewardQuest { QuestId = questUid });

    public static void reqGiveUpRewardQuest(ulong questUid) => send(Type.ReqGiveUpRewardQuest, new ReqGiveUpRewardQuest { QuestId = questUid });

    public static void reqAdvantureInfo() => send(Type.ReqAdvantureInfo);

    public static void reqAdvantue() => send(Type.ReqAdvanture);

    /// <summary>
    /// Takes an event id alone. Adventures that also have an area id are finished with reqAdvDone.
    /// </summary>
    public static void reqAdvantureDone(int eventId) => send(Type.ReqAdvantureEventDone, new ReqAdvantureEventDone { Id = (uint)eventId });

    public static void reqAdvInfo(int type) => send(Type.NewAdvInfoReq, new NewAdvInfoReq { Type = (uint)type });

    public static void reqNewAdvanture(int areaId, int eventId) =>
        send(Type.NewAdvEventReq, new NewAdvEventReq { Wareid = areaId, Eventid = eventId });

    /// <summary>
    /// AdventureTalks calls this with the state FINISHED and a score of 100 for a right answer or
    /// 60 for a wrong one. It starts listening for the changed state before it calls, so that the
    /// news can't be missed.
    /// </summary>
    public static void reqUpdateEventInfo(int areaId, int eventId, uint state, int score) =>
        send(Type.NewAdvEventInfoReq, new NewAdvEventInfoReq
        {
            Event = new NewAdvEventData { Wid = areaId, Eid = eventId, State = state, Score = score },
        });

    /// <summary>
    /// Null heroes are sent as an empty list, since adding null to a repeated protobuf field
    /// throws.
    /// </summary>
    public static void reqDoAdvEvent(int areaId, int eventId, IEnumerable<ulong>? heroUids) =>
        send(Type.NewAdvEventDoReq, new NewAdvEventDoReq { Wareid = areaId, Eventid = eventId, Heroids = { heroUids ?? [] } });

    /// <summary>
    /// For an answered question this comes second, after the game has raised the event that the
    /// adventure's state changed.
    /// </summary>
    public static void reqAdvDone(int areaId, int eventId) =>
        send(Type.NewAdvEventDoneReq, new NewAdvEventDoneReq { Wareid = areaId, Eventid = eventId });

    public static void reqCycleBattle() => send(Type.ReqCycleBattle);

    public static void reqRefresshCycle() => send(Type.ReqRefresshCycle);

    public static void reqSelectCycleDiff(int difficulty) => send(Type.ReqSelectCycleDiff, new ReqSelectCycleDiff { Difficulty = (uint)difficulty });

    public static void reqCycleBattleInfo() => send(Type.ReqCycleBattleInfo);

    public static void reqCSCycleClearReq() => send(Type.CSCycleClearReq);

    public static void reqBioHeroInfo() => send(Type.ReqBioHeroInfo);

    public static void reqBioCountryInfo() => send(Type.ReqBioCountryInfo);

    /// <summary>
    /// Differs from ReqBioStepDone below just by the case of its first letter, but shows no waiting
    /// page and takes no callback. The flag tells whether the id belongs to a hero's biography.
    /// </summary>
    public static void reqBioStepDone(bool isHeroBiography, int biographyId, int chapterId, int stepId) =>
        send(Type.ReqBioStepDone, Core.Util.reqBioStepDone(isHeroBiography, biographyId, chapterId, stepId));

    /// <summary>Reports a step of a hero's biography behind the waiting page, which the callback has to hide.</summary>
    public static void ReqBioStepDone(int heroClass, int chapterId, int stepId, Action<NetRpc>? callback)
    {
        // Goes up before the request is made, so that the callback can't try to hide the page
        // before it is shown.
        MenuHelper.ShowWaiting();
        // True marks a hero's biography, so the hero class serves as the biography id. A callback
        // should hide the waiting page before doing anything that may throw: NetRpc catches the
        // exception and passes it to OnException, and the rest of the callback is skipped.
        Call(Game, Type.ReqBioStepDone, Core.Util.reqBioStepDone(true, heroClass, chapterId, stepId), callback);
    }

    public static void reqGoal() => send(Type.ReqGoal);

    public static void reqFinishGoal() => send(Type.ReqFinishGoal);
}
