using Hufu.Tables;
using NetMsg;
using EventRecord = NetMsg.NewAdvEventData;
using EventRow = Hufu.Tables.NewAdvEventData;

namespace Hufu.Game.State;

/// <content>The adventures and their sources, as sent by the server.</content>
public sealed partial class AdvantureDataNew
{
    /// <summary>A source of adventures: a person that the player can ask for one (an inquiry), the heroes, or the camp.</summary>
    public sealed class WareData
    {
        public int WID { get; internal init; }

        /// <summary>1 if the source is active.</summary>
        public int ActFlag { get; internal set; }

        /// <summary>Number of inquiries left.</summary>
        public int UseCount { get; internal set; }

        /// <summary>Unix time at which an inquiry last recovered.</summary>
        public int LastUpdateTime { get; internal set; }

        /// <summary>Ids of events that the player hasn't discovered yet.</summary>
        public List<int> PreEvents { get; } = [];

        public List<EventData> Events { get; } = [];
    }

    /// <summary>An adventure. Every update from the server replaces the whole object.</summary>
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

        /// <summary>The type of the event's source.</summary>
        public NewAdvType Type { get; }

        public EventRow BaseData { get; }

        /// <summary>Unix time at which the player got the event.</summary>
        public int GetTime { get; }

        /// <summary>Unix time at which heroes were sent. For resources, the number of seconds that they last.</summary>
        public int DoTime { get; }

        public int Score { get; }

        public int CityId { get; }

        /// <summary>Whether the player hasn't opened the event yet.</summary>
        public bool Temp { get; internal set; }

        public NewAdvEventState Status { get; internal set; }

        /// <summary>Whether the event has ended and can be collected.</summary>
        public bool IsOver => Status is NewAdvEventState.FINISHED or NewAdvEventState.EXPIRED;

        /// <summary>Whether heroes are working on this governance task.</summary>
        public bool IsGoverned => Status == NewAdvEventState.DOING && BaseData.Type == NewAdvEventType.GOVERNANCE_BATTLE;

        /// <summary>The description, with the names of its city, item and hero.</summary>
        public string Description => FillIn(this, Core.Util._T(BaseData.Context));

        /// <summary>The road on which the enemies are.</summary>
        public uint EnemyPath { get; }

        public float EnemyOnPathPercent { get; }

        public ulong BattleId { get; }

        public uint EnemyTeamId { get; }

        public ulong ResourceId { get; }

        /// <summary>Id of the question that was chosen for the event.</summary>
        public int QuestionId { get; set; }

        /// <summary>The heroes that were sent.</summary>
        public List<simHero> HeroIds { get; }

        /// <summary>Seconds until an event that the player hasn't started disappears.</summary>
        public double Time => Math.Max(0, end - Timer.CurrentTime);

        /// <summary>The countdown shown to players. Null if there is no time limit.</summary>
        internal Countdown? Deadline => this switch
        {
            { BaseData.Type: NewAdvEventType.RESOURCE } => Since(GetTime, DoTime),
            { BaseData.Type: NewAdvEventType.GOVERNANCE_BATTLE, Status: NewAdvEventState.DOING } => Since(DoTime, BaseData.CompletionTime),
            { GetTime: > 0 } => Since(GetTime, BaseData.StillTime),
            _ => null,
        };

        /// <summary>Returns the award for a score. Each award is listed with the range of scores that it is for.</summary>
        /// <param name="otherwise">Index of the award to return if the score is in none of the ranges.</param>
        public int AwardFor(int score, Index otherwise)
        {
            var bands = BaseData.AwardID.Select(Core.Util.GetListData).Where(static band => band.Count > 2).ToList();
            return bands.Count == 0 ? 0 : (bands.FindLast(band => band[0] <= score && score <= band[1]) ?? bands[otherwise])[2];
        }

        private static Countdown Since(int unixSeconds, int seconds) => new(seconds, Core.Util.ConvertDateTime(unixSeconds));
    }
}
