using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using EventRecord = NetMsg.NewAdvEventData;

namespace Hufu.Game.State;

/// <summary>
/// The player's adventures, as the server hands them out and decides them. This file keeps them true and answers questions
/// about them.
/// </summary>
public sealed partial class AdvantureDataNew
{
    /// <summary>The place whose events come by themselves.</summary>
    private const int Camp = 3;

    private readonly Dictionary<int, Countdown> recoveries = [];

    /// <summary>The player has turned to an event that was new.</summary>
    public Notice<EventData> OnEventApply { get; } = new();

    public Notice<EventData> OnRemoveEvent { get; } = new();

    public Notice OnRemovePassiveEvent { get; } = new();

    /// <summary>Tells the record that has taken the place of an older one.</summary>
    public Notice<EventData> OnEventChange { get; } = new();

    /// <summary>All events have come anew, or the server failed to tell them.</summary>
    public Notice OnGetAdvantureInfo { get; } = new();

    /// <summary>The server has answered something that was asked about adventures; comes before anything is read from the answer.</summary>
    public Notice OnAnswered { get; } = new();

    /// <summary>An adventure without a battlefield has got on: it may have brought an award.</summary>
    public Notice OnProgress { get; } = new();

    /// <summary>All places that hand out events, in the order in which they first came.</summary>
    public List<WareData> Events { get; } = [];

    /// <summary>The events that the player has ever finished.</summary>
    public int AllFinishedNum { get; private set; }

    /// <summary>The player was led to an event's monster and is on the way there.</summary>
    public bool isFirstReachHero { get; set; }

    /// <summary>The place of the event whose battle is going on; -1 for none.</summary>
    public int CurrentWareId { get; set; } = -1;

    /// <summary>The event whose battle is going on; -1 for none.</summary>
    public int CurrentEventId { get; set; } = -1;

    /// <summary>The city where an event waits to be governed.</summary>
    public int TargetCityId { get; set; }

    /// <summary>That event, as "place/event".</summary>
    public string? TargetWAndEId { get; set; }

    internal void Listen()
    {
        Pushes.Take(MessageId.NewAdvInfoReq, OnAdvantureInfoAck);
        Pushes.Take(MessageId.NewAdvEventReq, OnAdvantureAck);
        Pushes.Take(MessageId.NewAdvEventInfoReq, OnUpdateAdvInfoAck);
        Pushes.Take(MessageId.NewAdvEventDoReq, OnAdvEventDoAck);
        Pushes.Take(MessageId.NewAdvEventDoneReq, OnAdvEventDoneAck);
    }

    /// <summary>How many inquiries are left. A new level brings some that go beyond the usual number.</summary>
    public static string CountOf(int left, int most) => $"({left}/{most})";

    public WareData? getWareDataBgType(int wid)
    {
        // The camp asks every second, so no closure is made.
        foreach (var ware in Events)
        {
            if (ware.WID == wid)
                return ware;
        }

        return null;
    }

    /// <summary>The present record of an event; the next report of the server makes another one.</summary>
    public EventData? getEvent(int wid, int id) => getWareDataBgType(wid)?.Events.Find(evt => evt.EventId == id);

    /// <summary>All events but resources that are gone.</summary>
    public List<EventData> getEvents() => Select(static (_, evt) =>
        evt is not { BaseData.Type: NewAdvEventType.RESOURCE, Status: NewAdvEventState.EXPIRED });

    /// <summary>The events of one kind that a place has handed out.</summary>
    public List<EventData> getEvents(int wid, NewAdvEventType type) => Select((ware, evt) => ware.WID == wid && evt.BaseData.Type == type);

    /// <summary>The events that wait for the player. Places that aren't active still offer those of heroes.</summary>
    public List<EventData> getEventsToDo() => Select(static (ware, evt) =>
        (ware.ActFlag == 1 || evt.Type == NewAdvType.HERO)
        && evt.Status is not (NewAdvEventState.DOING or NewAdvEventState.FINISHED or NewAdvEventState.EXPIRED));

    /// <summary>The events that are over and wait to be collected.</summary>
    public List<EventData> getEventsOfCanRec() => Select(static (_, evt) => evt.Status is NewAdvEventState.FINISHED or NewAdvEventState.EXPIRED);

    public bool GetIsHaveCompleteAdvEvent() =>
        Events.Exists(static ware => ware.ActFlag == 1 && ware.Events.Exists(static evt => evt.Status == NewAdvEventState.FINISHED));

    /// <summary>Collects all adventures that are over.</summary>
    public void ReceiveAwards() => NetHelper.reqAdvDone(0, 0);

    /// <summary>How well some heroes fit the last condition of a task; 100 is all that it asks for.</summary>
    public static int GetAllIntergral(IEnumerable<LocalHeroData> heros, IReadOnlyList<string> target) =>
        target is [.., var last] ? GovernanceCondition.Parse(last).Score(heros) : 0;

    /// <summary>Seconds until the place has another inquiry.</summary>
    public int GetLeftTime(int wid) => recoveries.GetValueOrDefault(wid).Left;

    /// <summary>Begins to wait for the next inquiry, as long as the server hasn't told anything else.</summary>
    public void SetLeftTime(int wid, int seconds) => recoveries[wid] = Countdown.Of(seconds);

    /// <summary>Counts the inquiries that have come back by now, as the server will.</summary>
    public void Recover(int wid)
    {
        if (GetLeftTime(wid) > 0 || getWareDataBgType(wid) is not { } ware || NewAdvWareHouseTable.Instance.findById(wid) is not { } row
            || ware.UseCount >= row.MaxNum || Recovery() is not [> 0 and var seconds, var inquiries, ..])
        {
            return;
        }

        ware.UseCount = Math.Min(row.MaxNum, ware.UseCount + inquiries);
        SetLeftTime(wid, seconds);
    }

    /// <summary>Ends an event whose time is over without waiting for the server: work is done, anything else is missed.</summary>
    /// <returns>It has ended now.</returns>
    public bool RunOut(EventData evt)
    {
        if (evt.IsOver || GetEventLeftTime(evt) > 0)
            return false;
        evt.Status = evt.IsGoverned ? NewAdvEventState.FINISHED : NewAdvEventState.EXPIRED;
        return true;
    }

    /// <summary>Seconds until the event is over.</summary>
    public int GetEventLeftTime(EventData evt) => evt.Deadline?.Left ?? 0;

    /// <summary>Takes over the answer to an inquiry.</summary>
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

    /// <summary>The player has turned to an event.</summary>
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

    /// <summary>The two inquiry keepers share their inquiries.</summary>
    private static bool IsInquiryKeeper(int wid) => wid is 1 or 2;

    private List<EventData> Select(Func<WareData, EventData, bool> isWanted) =>
        [.. Events.SelectMany(ware => ware.Events.Where(evt => isWanted(ware, evt)))];

    private void UpdateWare(NewAdvWareData data, uint sharedUses, uint sharedTime, bool temp)
    {
        var wid = (int)data.Wid;
        var ware = getWareDataBgType(wid);
        if (ware == null)
            Events.Add(ware = new WareData { WID = wid });
        ware.ActFlag = (int)data.Flag;
        ware.UseCount = (int)(IsInquiryKeeper(wid) ? sharedUses : data.Use);
        ware.LastUpdateTime = (int)(IsInquiryKeeper(wid) ? sharedTime : data.At);
        if (temp)
            recoveries[wid] = new Countdown(Recovery().FirstOrDefault(), Util.ConvertDateTime(ware.LastUpdateTime));
        ware.PreEvents.Clear();
        ware.PreEvents.AddRange(data.Pes.Select(static id => (int)id));
        ware.Events.Clear();
        ware.Events.AddRange(data.Events.Select(record => new EventData(record, temp)));
    }

    /// <summary>After how many seconds inquiries come back, and how many.</summary>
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
        // What was won on a battlefield is told when the player is back from it. A scholar pays at once.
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
