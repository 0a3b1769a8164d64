using Hufu.Game.Core;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>A legion of invaders that stands at some points of the map and will attack a city.</summary>
public sealed class BarbariansMonsterData
{
    /// <summary>The state from which the legion is on its way.</summary>
    private const uint Triggered = 2;
    private const uint Elite = 3;
    private const uint Boss = 4;

    public BarbariansMonsterData(LegionInvasionProgress info) => LegionInfo = info;

    public LegionInvasionProgress LegionInfo
    {
        get;
        set
        {
            field = value;
            PointPaths.Clear();
            foreach (var point in value.Points?.Point ?? [])
                PointPaths[point.PointId] = point;
        }
    }

    /// <summary>Where it stands, by the ids of the points.</summary>
    public Dictionary<ulong, LegionInvasionPoint> PointPaths { get; } = [];

    /// <summary>Details of points that the player has looked at.</summary>
    public Dictionary<ulong, SCGetLegionInvasion> PointInfos { get; } = [];

    /// <summary>Seconds until it appears.</summary>
    public int RefreshCdTime => Until(LegionInfo.RefreshTime);

    public int AttackCityCdTime => Until(LegionInfo.AttackCityTime);

    public int StartTime => Until(LegionInfo.StartTime);

    public int EndTime => Until(LegionInfo.EndTime);

    /// <summary>It can be met on the map now.</summary>
    public bool IsOnMap => LegionInfo.TriggerState >= Triggered && AttackCityCdTime > 0 && RefreshCdTime == 0 && EndTime > 0;

    /// <summary>The kind of troops that it has in its present state; null when the tables don't know the legion.</summary>
    public LegionInvasionTroopsData? Troop => Legion is not { } legion ? null : LegionInvasionTroopsTable.Instance.findById(LegionInfo.TriggerState switch
    {
        Boss => legion.BossTroopID,
        Elite => legion.EliteTroopID,
        Triggered => legion.NormalTroopID,
        _ => 1,
    });

    /// <summary>What a victory over its present troops brings.</summary>
    public int Award => LegionInfo.TriggerState switch { Boss => Legion?.BossAward, Elite => Legion?.EliteAward, _ => Legion?.NormalAward } ?? 0;

    /// <summary>The name and level of its troops.</summary>
    public string Title => Troop is { } troop ? $"{Util._T(troop.TroopName)} {Wording.Level(troop.TroopLevel)}" : "";

    private LegionInvasionLegionsData? Legion =>
        LegionInvasionTriggerTable.Instance.findById((int)LegionInfo.TriggerId) is { } trigger ? LegionInvasionLegionsTable.Instance.findById(trigger.LegionID) : null;

    private static int Until(uint time) => (int)Math.Clamp((long)(Util.ConvertDateTime(time) - Timer.Now).TotalSeconds, 0, int.MaxValue);
}
