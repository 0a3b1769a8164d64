using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>The player's adventures on old servers. For current servers, see <see cref="AdvantureDataNew"/>.</summary>
public sealed class AdvantureData
{
    private readonly Dictionary<int, EventData> events = [];
    private readonly Following following = new();
    private double nextRecovery;

    public Notice<int> OnTimesChange { get; } = new();

    public Notice<int> OnMaxTimesChange { get; } = new();

    public Notice<float> OnRecoverTimerChange { get; } = new();

    public Notice<EventData> OnAddEvent { get; } = new();

    public Notice<EventData> OnRemoveEvent { get; } = new();

    public Notice<EventData> OnEventChange { get; } = new();

    public Notice<EventData> OnEventApply { get; } = new();

    /// <summary>Raised after every message with the list of adventures, even if the message reports an error.</summary>
    public Notice OnGetAdvantureInfo { get; } = new();

    public IEnumerable<EventData> Events => events.Values;

    /// <summary>Number of adventures that the player can start now.</summary>
    public int AdvantureTimes { get; set => Change(ref field, value, OnTimesChange); }

    public int AdvantureMaxTimes { get; set => Change(ref field, value, OnMaxTimesChange); }

    /// <summary>
    /// Seconds until <see cref="AdvantureTimes"/> grows by one; 0 if it has reached its maximum. Reading this property also updates <see
    /// cref="AdvantureTimes"/>.
    /// </summary>
    public float AdvantureRecoverTimer
    {
        get
        {
            if (AdvantureTimes >= AdvantureMaxTimes)
                return 0;
            if (Timer.CurrentTime - nextRecovery is >= 0 and var overdue)
            {
                var recovered = (int)(overdue / AdvantureRecoverTime) + 1;
                nextRecovery += recovered * AdvantureRecoverTime;
                AdvantureTimes += recovered;
            }

            return (float)(nextRecovery - Timer.CurrentTime);
        }

        set
        {
            nextRecovery = Timer.CurrentTime + value;
            OnRecoverTimerChange.Raise(AdvantureRecoverTimer);
        }
    }

    private static float AdvantureRecoverTime => AdvantureConfigTable.Instance.row(0).RecoverTime;

    public void init()
    {
        following.Handle(MessageId.ReqAdvantureInfo, onAdvantureInfoAck);
        following.Handle(MessageId.AdvantureEventStatusChange, onAdvantureEventStatusChange);
    }

    public void release() => following.End();

    public void clear()
    {
        events.Clear();
        AdvantureTimes = 0;
        AdvantureMaxTimes = 0;
        nextRecovery = 0;
    }

    public EventData? evt(int id) => events.GetValueOrDefault(id);

    public List<EventData> getEvent(AdvEventType type) => [.. Events.Where(held => held.BaseData?.Type == type)];

    public int ReturnLeftTime(int id) => (int)(evt(id)?.Time ?? 0);

    /// <summary>Adds an adventure. Does nothing if the adventure is already in the list.</summary>
    public void addEvent(AdvantureEvent record, bool temp)
    {
        var added = new EventData(record) { Temp = temp };
        if (added.IsRipe)
            added.Status = AdvantureEventStatus.Done;
        if (events.TryAdd(added.Id, added))
            OnAddEvent.Raise(added);
    }

    public void removeEvent(int id)
    {
        if (events.Remove(id, out var removed))
            OnRemoveEvent.Raise(removed);
    }

    public void applyEvent(int id)
    {
        if (evt(id) is not { Temp: true } seen)
            return;
        seen.Temp = false;
        OnEventApply.Raise(seen);
    }

    public void UpdateAdvanture(int id)
    {
        if (evt(id) is { } held && (held.Time > 0 || held.IsRipe))
            SetStatus(held, held.IsRipe ? AdvantureEventStatus.Done : held.Status);
    }

    /// <summary>
    /// Updates all adventures: marks gifts that can be claimed now, and removes expired enemies and resources. Empty resources are removed too.
    /// </summary>
    public void update()
    {
        foreach (var held in Events.ToArray())
        {
            if (held.IsRipe)
                SetStatus(held, AdvantureEventStatus.Done);
            else if (held.Time <= 0 ? held.IsResource || held.BaseData?.Type == AdvEventType.CONTINUOUS_BATTLE : held.IsResource && IsDrained(held))
                removeEvent(held.Id);
        }
    }

    private static bool IsDrained(EventData find) => Player.Resources.GetValueOrDefault(find.ResourceId) is not { Info.ResourceNum: > 0 };

    private static void Change(ref int number, int value, Notice<int> notice)
    {
        if (number != value)
            notice.Raise(number = value);
    }

    private void SetStatus(EventData held, AdvantureEventStatus status)
    {
        held.Status = status;
        OnEventChange.Raise(held);
    }

    private void onAdvantureInfoAck(NetMessage message)
    {
        if (Util.BodyOf<AdvantureInfoAck>(message) is { } reply)
        {
            foreach (var record in reply.Events.Where(static record => record.Type != 0))
                addEvent(record, temp: false);
            AdvantureRecoverTimer = reply.Times < reply.TimesMax ? reply.NextTime : 0;
            AdvantureTimes = (int)Math.Min(reply.Times, reply.TimesMax);
            AdvantureMaxTimes = (int)reply.TimesMax;
        }

        OnGetAdvantureInfo.Raise();
    }

    private void onAdvantureEventStatusChange(NetMessage message)
    {
        if (Util.BodyOf<AdvantureEventStatusChange>(message) is not { } change || evt((int)change.AdvEventId) is not { } held)
            return;
        if (change.AdvEventStatus == AdvantureEventStatus.Invalid)
            removeEvent(held.Id);
        else
            SetStatus(held, change.AdvEventStatus);
    }

    /// <summary>An adventure.</summary>
    public sealed class EventData(AdvantureEvent record)
    {
        private readonly double end = Timer.CurrentTime + record.Time;

        public int Id => (int)record.Id;

        public AdvantureEventData? BaseData { get; } = AdvantureEventTable.Instance.find(row => row.ID == record.Type);

        public Award? Award => record.Award;

        /// <summary>The enemies of the adventure and the road on which they are.</summary>
        public AdvantureContinuousBattle? Battle => record.Battle;

        public ulong ResourceId => record.Resource?.ResourceId ?? 0;

        public AdvantureEventStatus Status { get; internal set; } = record.Status;

        /// <summary>Whether the player hasn't opened the adventure yet.</summary>
        public bool Temp { get; internal set; }

        /// <summary>Seconds until the adventure's time runs out.</summary>
        public double Time => Math.Max(0, end - Timer.CurrentTime);

        public bool IsResource => BaseData?.Type is >= AdvEventType.RESOURCE_PROVISIONS and <= AdvEventType.RESOURCE_IRON;

        /// <summary>Whether this is a gift that can be claimed now.</summary>
        internal bool IsRipe => BaseData?.Type == AdvEventType.AWARD && Time <= 0;
    }
}
