using Hufu.Game.Core;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>A legion of invaders that stands at some points of the map and will attack a city.</summary>
public sealed class BarbariansMonsterData
{
    /// <summary>The state from which the legion is on its way.</summary>
    private const uint Triggered = 2;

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

    private static int Until(uint time) => (int)Math.Clamp((long)(Util.ConvertDateTime(time) - Timer.Now).TotalSeconds, 0, int.MaxValue);
}
