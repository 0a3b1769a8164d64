using Hufu.Tables;
using NetMsg;
using EventRecord = NetMsg.NewAdvEventData;
using EventRow = Hufu.Tables.NewAdvEventData;

namespace Hufu.Game.State;

/// <content>The adventures and their sources (such as heroes or the camp), as sent by the server.</content>
public sealed partial class AdvantureDataNew
{
    /// <summary>A source of adventures. This can be a hero, the camp, or another person whom the player can ask for an adventure.</summary>
    public sealed class WareData
    {
        public int WID { get; internal init; }

        /// <summary>1 if the player has unlocked this source of adventures, otherwise 0.</summary>
        public int ActFlag { get; internal set; }

        /// <summary>How many more times the player can ask for an adventure.</summary>
        public int UseCount { get; internal set; }

        /// <summary>Unix time at which the current waiting time began. After the waiting time, the player can ask for more adventures.</summary>
        public int LastUpdateTime { get; internal set; }

        /// <summary>Ids of adventures that the player hasn't discovered yet.</summary>
        public List<int> PreEvents { get; } = [];

        public List<EventData> Events { get; } = [];
    }

    /// <summary>An adventure. When the server changes an adventure, a new object replaces this one.</summary>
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

        /// <summary>Who gave the adventure to the player, for example a hero.</summary>
        public NewAdvType Type { get; }

        public EventRow BaseData { get; }

        /// <summary>Unix time at which the player got the adventure.</summary>
        public int GetTime { get; }

        /// <summary>For a governance task: Unix time at which the heroes began to work. For a resource point: its lifetime in seconds.</summary>
        public int DoTime { get; }

        public int Score { get; }

        public int CityId { get; }

        /// <summary>Whether the player hasn't opened the adventure yet.</summary>
        public bool Temp { get; internal set; }

        public NewAdvEventState Status { get; internal set; }

        /// <summary>Whether the adventure has ended, and the player can claim its award or remove it.</summary>
        public bool IsOver => Status is NewAdvEventState.FINISHED or NewAdvEventState.EXPIRED;

        /// <summary>Whether the adventure is a governance task on which heroes are working now.</summary>
        public bool IsGoverned => Status == NewAdvEventState.DOING && BaseData.Type == NewAdvEventType.GOVERNANCE_BATTLE;

        /// <summary>The adventure's description for players.</summary>
        public string Description => FillIn(this, Core.Util._T(BaseData.Context));

        /// <summary>Id of the road on which the enemies are.</summary>
        public uint EnemyPath { get; }

        public float EnemyOnPathPercent { get; }

        public ulong BattleId { get; }

        public uint EnemyTeamId { get; }

        public ulong ResourceId { get; }

        /// <summary>Id of the question that the player is asked in this adventure.</summary>
        public int QuestionId { get; set; }

        /// <summary>The heroes that the player has sent on this adventure.</summary>
        public List<simHero> HeroIds { get; }

        /// <summary>Seconds until the adventure disappears if the player doesn't start it.</summary>
        public double Time => Math.Max(0, end - Timer.CurrentTime);

        /// <summary>Countdown to the end of the adventure, shown to players. Null if there is no time limit.</summary>
        internal Countdown? Deadline => this switch
        {
            { BaseData.Type: NewAdvEventType.RESOURCE } => Since(GetTime, DoTime),
            { BaseData.Type: NewAdvEventType.GOVERNANCE_BATTLE, Status: NewAdvEventState.DOING } => Since(DoTime, BaseData.CompletionTime),
            { GetTime: > 0 } => Since(GetTime, BaseData.StillTime),
            _ => null,
        };

        /// <summary>Returns the id of the award for a score.</summary>
        /// <param name="otherwise">Index of the award to return if no award matches the score: 0 for the first award, ^1 for the last.</param>
        public int AwardFor(int score, Index otherwise)
        {
            // Each band contains the lowest score, the highest score and the id of the award.
            var bands = BaseData.AwardID.Select(Core.Util.GetListData).Where(static band => band.Count > 2).ToList();
            return bands.Count == 0 ? 0 : (bands.FindLast(band => band[0] <= score && score <= band[1]) ?? bands[otherwise])[2];
        }

        private static Countdown Since(int unixSeconds, int seconds) => new(seconds, Core.Util.ConvertDateTime(unixSeconds));
    }
}
