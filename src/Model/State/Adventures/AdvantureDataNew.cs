using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using EventRecord = NetMsg.NewAdvEventData;

namespace Hufu.Game.State;

/// <summary>The player's adventures, as the server has sent them. Some names in the code call them events.</summary>
public sealed partial class AdvantureDataNew
{
    // Ids of people and places that give adventures.
    public const int Innkeeper = 1;
    public const int Stranger = 2;
    private const int Camp = 3;

    private readonly Dictionary<int, Countdown> recoveries = [];

    /// <summary>Raised when the player has opened an adventure for the first time.</summary>
    public Notice<EventData> OnEventApply { get; } = new();

    public Notice<EventData> OnRemoveEvent { get; } = new();

    public Notice OnRemovePassiveEvent { get; } = new();

    /// <summary>Raised when the server has changed an adventure. Handlers receive the new object, which replaces the old one.</summary>
    public Notice<EventData> OnEventChange { get; } = new();

    /// <summary>Raised when the server has answered the request for all adventures, even with an error.</summary>
    public Notice OnGetAdvantureInfo { get; } = new();

    /// <summary>Raised for every reply about adventures, before the adventures are updated.</summary>
    public Notice OnAnswered { get; } = new();

    /// <summary>Raised when the player may have finished an adventure. Only raised for adventures whose award is collected in the camp.</summary>
    public Notice OnProgress { get; } = new();

    /// <summary>All sources of adventures, such as heroes or the camp, in the order in which the server first sent them.</summary>
    public List<WareData> Events { get; } = [];

    /// <summary>Total number of adventures that the player has finished.</summary>
    public int AllFinishedNum { get; private set; }

    /// <summary>
    /// Whether an adventure starts when the player's figure reaches it on the map. False after a login and after some battles. The figure may then
    /// already be standing beside an adventure, and this adventure must not start until the player selects it.
    /// </summary>
    public bool isFirstReachHero { get; set; }

    /// <summary>Id of the adventure whose battle is running; -1 if there is none.</summary>
    public int CurrentEventId { get; set; } = -1;

    /// <summary>Id of the person or place that gave the player the adventure <see cref="CurrentEventId"/>.</summary>
    public int CurrentWareId { get; set; } = -1;

    /// <summary>Id of the city to which the player is travelling for a governance task.</summary>
    public int TargetCityId { get; set; }

    /// <summary>
    /// The adventure that begins when the player enters the city <see cref="TargetCityId"/>. The text consists of two ids, for example "3/120": the
    /// id of the person or place that gives the adventure, and the id of the adventure.
    /// </summary>
    public string? TargetWAndEId { get; set; }

    internal void Listen()
    {
        Pushes.Take(MessageId.NewAdvInfoReq, OnAdvantureInfoAck);
        Pushes.Take(MessageId.NewAdvEventReq, OnAdvantureAck);
        Pushes.Take(MessageId.NewAdvEventInfoReq, OnUpdateAdvInfoAck);
        Pushes.Take(MessageId.NewAdvEventDoReq, OnAdvEventDoAck);
        Pushes.Take(MessageId.NewAdvEventDoneReq, OnAdvEventDoneAck);
    }

    /// <summary>
    /// Formats how many more times the player can ask for an adventure, like "(3/5)". The first number can be greater than the second, because
    /// players get extra attempts when they reach a new level.
    /// </summary>
    public static string CountOf(int left, int most) => $"({left}/{most})";

    public WareData? getWareDataBgType(int wid)
    {
        // Use a loop instead of LINQ: the camp calls this every second, so it must not allocate memory.
        foreach (var ware in Events)
        {
            if (ware.WID == wid)
                return ware;
        }

        return null;
    }

    /// <summary>Returns an adventure. Don't store the object: when the server changes the adventure, a new object replaces it.</summary>
    public EventData? getEvent(int wid, int id) => getWareDataBgType(wid)?.Events.Find(evt => evt.EventId == id);

    /// <summary>
    /// Returns the player's adventures, except expired adventures about a resource point. Other expired adventures are included until the player
    /// removes them.
    /// </summary>
    public List<EventData> getEvents() => Select(static (_, evt) =>
        evt is not { BaseData.Type: NewAdvEventType.RESOURCE, Status: NewAdvEventState.EXPIRED });

    public List<EventData> getEvents(int wid, NewAdvEventType type) => Select((ware, evt) => ware.WID == wid && evt.BaseData.Type == type);

    /// <summary>
    /// Returns the adventures that the player can start. Adventures from heroes are always included. Adventures from another source, such as the
    /// camp, are only included once the player has reached the level that this source requires.
    /// </summary>
    public List<EventData> getEventsToDo() => Select(static (ware, evt) =>
        (ware.ActFlag == 1 || evt.Type == NewAdvType.HERO)
        && evt.Status is not (NewAdvEventState.DOING or NewAdvEventState.FINISHED or NewAdvEventState.EXPIRED));

    /// <summary>Returns the adventures that have ended. The player can claim their awards or remove them.</summary>
    public List<EventData> getEventsOfCanRec() => Select(static (_, evt) => evt.Status is NewAdvEventState.FINISHED or NewAdvEventState.EXPIRED);

    public bool GetIsHaveCompleteAdvEvent() =>
        Events.Exists(static ware => ware.ActFlag == 1 && ware.Events.Exists(static evt => evt.Status == NewAdvEventState.FINISHED));

    /// <summary>Claims the awards of all adventures that have ended.</summary>
    public void ReceiveAwards() => NetHelper.reqAdvDone(0, 0);

    /// <summary>
    /// Returns the heroes' score for a governance task. Only the last condition of the task counts for the score. <see
    /// cref="GovernanceCondition.Score"/> explains how the score is calculated.
    /// </summary>
    /// <param name="target">The conditions of the task.</param>
    public static int GetAllIntergral(IEnumerable<LocalHeroData> heros, IReadOnlyList<string> target) =>
        target is [.., var last] ? GovernanceCondition.Parse(last).Score(heros) : 0;

    /// <summary>Returns the seconds until the player can get another adventure from the same person or place.</summary>
    /// <param name="wid">Id of the person or place.</param>
    public int GetLeftTime(int wid) => recoveries.GetValueOrDefault(wid).Left;

    /// <summary>Starts the countdown until the player can get another adventure from the given source.</summary>
    /// <param name="wid">Id of the source, which is a person or a place that gives adventures.</param>
    public void SetLeftTime(int wid, int seconds) => recoveries[wid] = Countdown.Of(seconds);

    /// <summary>Allows the player to ask for more adventures if they have waited long enough.</summary>
    /// <param name="wid">Id of the person or place that gives the adventures.</param>
    public void Recover(int wid)
    {
        if (GetLeftTime(wid) > 0 || getWareDataBgType(wid) is not { } ware || NewAdvWareHouseTable.Instance.findById(wid) is not { } row
            || ware.UseCount >= row.MaxNum || Recovery() is not [> 0 and var seconds, var inquiries, ..])
        {
            return;
        }

        // UseCount is the number of adventures that the player can still ask for. The server raises this number in the same way, so the client
        // doesn't have to request the new number.
        ware.UseCount = Math.Min(row.MaxNum, ware.UseCount + inquiries);
        SetLeftTime(wid, seconds);
    }

    /// <summary>Ends an adventure whose time has run out, without waiting for the server.</summary>
    /// <returns>True if this call has ended the adventure.</returns>
    public bool RunOut(EventData evt)
    {
        if (evt.IsOver || GetEventLeftTime(evt) > 0)
            return false;
        evt.Status = evt.IsGoverned ? NewAdvEventState.FINISHED : NewAdvEventState.EXPIRED;
        return true;
    }

    /// <summary>Returns the seconds until the adventure ends.</summary>
    public int GetEventLeftTime(EventData evt) => evt.Deadline?.Left ?? 0;

    /// <summary>
    /// Stores the server's reply after the player has asked a person or place for an adventure. The reply contains all current adventures of this
    /// person or place.
    /// </summary>
    /// <param name="temp">True to mark these adventures as not yet opened by the player. This also updates the countdown until the player can ask for
    /// more adventures.</param>
    public void UpdateWare(NewAdvEventack reply, bool temp)
    {
        if (reply.Ware is { } ware)
            UpdateWare(ware, reply.Tuse, reply.Tat, temp);
    }

    public void removePassiveEvent(int id)
    {
        if (getWareDataBgType(Camp)?.PreEvents.Remove(id) == true)
            OnRemovePassiveEvent.Raise();
    }

    /// <summary>Marks an adventure as opened by the player.</summary>
    public void applyEvent(int wid, int id)
    {
        if (getEvent(wid, id) is not { Temp: true } evt)
            return;
        evt.Temp = false;
        OnEventApply.Raise(evt);
    }

    internal void OnAdvantureInfoAck(NetMessage message)
    {
        OnAnswered.Raise();
        if (Util.BodyOf<NewAdvInfoAck>(message) is { } reply)
        {
            Events.Clear();
            AllFinishedNum = (int)reply.Allcount;
            foreach (var ware in reply.Wares)
                UpdateWare(ware, reply.Tuse, reply.Tat, temp: true);
        }

        OnGetAdvantureInfo.Raise();
    }

    private List<EventData> Select(Func<WareData, EventData, bool> isWanted) =>
        [.. Events.SelectMany(ware => ware.Events.Where(evt => isWanted(ware, evt)))];

    private void UpdateWare(NewAdvWareData data, uint sharedUses, uint sharedTime, bool temp)
    {
        var wid = (int)data.Wid;
        var ware = getWareDataBgType(wid);
        if (ware == null)
            Events.Add(ware = new WareData { WID = wid });
        ware.ActFlag = (int)data.Flag;
        var hasSharedUses = wid is Innkeeper or Stranger;
        ware.UseCount = (int)(hasSharedUses ? sharedUses : data.Use);
        ware.LastUpdateTime = (int)(hasSharedUses ? sharedTime : data.At);
        if (temp)
            recoveries[wid] = new Countdown(Recovery().FirstOrDefault(), Util.ConvertDateTime(ware.LastUpdateTime));
        ware.PreEvents.Clear();
        ware.PreEvents.AddRange(data.Pes.Select(static id => (int)id));
        ware.Events.Clear();
        ware.Events.AddRange(data.Events.Select(record => new EventData(record, temp)));
    }

    /// <summary>
    /// Returns two numbers: an interval in seconds, and a number of adventures. After each interval, the player can ask for this many more
    /// adventures, up to a maximum.
    /// </summary>
    private static List<int> Recovery() => ActivityHelper.GetNumbers(ActivityParameter.NEWADV_RECOVERY_TIMES) ?? [];

    private void OnAdvantureAck(NetMessage message)
    {
        OnAnswered.Raise();
        if (Util.CheckError(message) != ErrorCode.NoError)
        {
            NamedEvents.Send(Const.UIEvents.ADVNTURE_NEW_ADV_EVENT_ACK_ERROR);
            return;
        }

        if (message.GetData<NewAdvEventack>() is not { } reply)
            return;
        UpdateWare(reply, temp: false);
        if (NewAdvEventTable.Instance.findById((int)reply.Eventid) != null)
            NamedEvents.Send(Const.UIEvents.ADVNTURE_NEW_ADV_EVENT_ACK, new Const.AdvEventAck(reply));
        NamedEvents.Send(Const.UIEvents.ADVNTURE_ADD_EVENT, new Const.AdvEventUpdate(getEvent((int)reply.Wareid, (int)reply.Eventid)));
    }

    private void OnUpdateAdvInfoAck(NetMessage message)
    {
        if (Util.BodyOf<EventRecord>(message) is not { } record)
            return;
        UpdateEvent(record);
        NamedEvents.Send(Const.UIEvents.ADVATURE_EVENT_CHENGE_STATE, new Const.AdvEventChangeState(record));
        if (getEvent((int)record.Wid, (int)record.Eid) is not { } evt)
            return;
        var isBattle = evt.BaseData.SubType is NewAdvEventSubType.SINGLE_HANDED or NewAdvEventSubType.LAND_CHALLENGE or NewAdvEventSubType.ARMY_BATTLE;
        CurrentWareId = isBattle ? evt.WareId : -1;
        CurrentEventId = isBattle ? evt.EventId : -1;

        // If an adventure is complete, tell the player that the award is waiting in the camp. After battles and questions, no message is needed,
        // because the player gets the award without going to the camp.
        if (evt.BaseData is { Type: not NewAdvEventType.CONTINUOUS_BATTLE, SubType: not NewAdvEventSubType.KNOWLEDGE_QA })
            OnProgress.Raise();
    }

    private void OnAdvEventDoAck(NetMessage message)
    {
        OnAnswered.Raise();
        if (Util.BodyOf<EventRecord>(message) is not { } record)
            return;
        UpdateEvent(record);
        NamedEvents.Send(Const.UIEvents.ADVANTURE_EVENT_DI_DATA, new Const.AdvEventChangeState(record));
    }

    private void OnAdvEventDoneAck(NetMessage message)
    {
        OnAnswered.Raise();
        if (Util.BodyOf<NewAdvEventack>(message) is not { } reply)
            return;
        if (reply is { Wareid: 0, Eventid: 0 })
            NetHelper.reqAdvInfo(1);
        else
            RemoveEvent((int)reply.Wareid, (int)reply.Eventid);
    }

    private void UpdateEvent(EventRecord record)
    {
        var events = getWareDataBgType((int)record.Wid)?.Events;
        if (events?.FindIndex(evt => evt.EventId == record.Eid) is not (>= 0 and var index))
            return;
        events[index] = new EventData(record, temp: false);
        OnEventChange.Raise(events[index]);
    }

    private void RemoveEvent(int wid, int id)
    {
        if (getEvent(wid, id) is not { } evt)
            return;
        getWareDataBgType(wid)!.Events.Remove(evt);
        OnRemoveEvent.Raise(evt);
    }
}
