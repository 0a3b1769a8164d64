using Hufu.Tables;
using NetMsg;
using EventRecord = NetMsg.NewAdvEventData;
using EventRow = Hufu.Tables.NewAdvEventData;

namespace Hufu.Game.State;

/// <content>What the server has handed out.</content>
public sealed partial class AdvantureDataNew
{
    /// <summary>A place that hands out adventures: an inquiry keeper, the heroes, the camp.</summary>
    public sealed class WareData
    {
        public int WID { get; internal init; }

        /// <summary>1 while the place is active.</summary>
        public int ActFlag { get; internal set; }

        /// <summary>The inquiries that are left.</summary>
        public int UseCount { get; internal set; }

        /// <summary>When the last inquiry came back, in Unix seconds.</summary>
        public int LastUpdateTime { get; internal set; }

        /// <summary>Events that wait to be discovered.</summary>
        public List<int> PreEvents { get; } = [];

        public List<EventData> Events { get; } = [];
    }

    /// <summary>One adventure. Every report of the server makes a new record.</summary>
    public sealed class EventData
    {
        private readonly double end;

        internal EventData(EventRecord record, bool temp)
        {
            WareId = (int)record.Wid;
            EventId = (int)record.Eid;
            Type = NewAdvWareHouseTable.Instance.findById(WareId)?.Type ?? NewAdvType.INVALID;
            BaseData = NewAdvEventTable.Instance.findById(EventId) ?? new EventRow { ID = EventId };
            GetTime = (int)record.Gt;
            DoTime = (int)record.Dt;
            Score = (int)record.Score;
            CityId = (int)record.Ctid;
            Status = (NewAdvEventState)record.State;
            Temp = temp;
            EnemyPath = record.Battle?.EnemyPath ?? 0;
            EnemyOnPathPercent = record.Battle?.Percent ?? 0;
            BattleId = record.Battle?.BattleId ?? 0;
            EnemyTeamId = record.Battle?.EnemyTeam ?? 0;
            ResourceId = record.Res?.ResourceId ?? 0;
            HeroIds = [.. record.Heros];
            end = Timer.CurrentTime + BaseData.StillTime;
        }

        public int WareId { get; }

        public int EventId { get; }

        /// <summary>The kind of the place that the event comes from.</summary>
        public NewAdvType Type { get; }

        public EventRow BaseData { get; }

        /// <summary>When the event was handed out, in Unix seconds.</summary>
        public int GetTime { get; }

        /// <summary>When heroes were sent out, in Unix seconds; for resources the seconds that they last.</summary>
        public int DoTime { get; }

        public int Score { get; }

        public int CityId { get; }

        /// <summary>The player has not looked at the event yet.</summary>
        public bool Temp { get; internal set; }

        public NewAdvEventState Status { get; internal set; }

        /// <summary>It only waits to be collected.</summary>
        public bool IsOver => Status is NewAdvEventState.FINISHED or NewAdvEventState.EXPIRED;

        /// <summary>Heroes are away at its work.</summary>
        public bool IsGoverned => Status == NewAdvEventState.DOING && BaseData.Type == NewAdvEventType.GOVERNANCE_BATTLE;

        /// <summary>What it is about, with its city, item and hero put in.</summary>
        public string Description => FillIn(this, Core.Util._T(BaseData.Context));

        /// <summary>The road on which the enemy stands.</summary>
        public uint EnemyPath { get; }

        public float EnemyOnPathPercent { get; }

        public ulong BattleId { get; }

        public uint EnemyTeamId { get; }

        public ulong ResourceId { get; }

        /// <summary>The question that was drawn for the event.</summary>
        public int QuestionId { get; set; }

        /// <summary>The heroes that were sent.</summary>
        public List<simHero> HeroIds { get; }

        /// <summary>Seconds that an event which waits for the player is still there.</summary>
        public double Time => Math.Max(0, end - Timer.CurrentTime);

        /// <summary>The time that players see run down; null when nothing presses.</summary>
        internal Countdown? Deadline => this switch
        {
            { BaseData.Type: NewAdvEventType.RESOURCE } => Since(GetTime, DoTime),
            { BaseData.Type: NewAdvEventType.GOVERNANCE_BATTLE, Status: NewAdvEventState.DOING } => Since(DoTime, BaseData.CompletionTime),
            { GetTime: > 0 } => Since(GetTime, BaseData.StillTime),
            _ => null,
        };

        /// <summary>The award of the last band that holds a score; where none does, that of the band at the given place.</summary>
        public int AwardFor(int score, Index otherwise)
        {
            var bands = BaseData.AwardID.Select(Core.Util.GetListData).Where(static band => band.Count > 2).ToList();
            return bands.Count == 0 ? 0 : (bands.FindLast(band => band[0] <= score && score <= band[1]) ?? bands[otherwise])[2];
        }

        private static Countdown Since(int unixSeconds, int seconds) => new(seconds, Core.Util.ConvertDateTime(unixSeconds));
    }
}
