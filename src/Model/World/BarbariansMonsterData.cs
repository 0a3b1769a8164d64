using Hufu.Game.Core;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>A group of invaders. They appear at several points of the map and later attack a city.</summary>
public sealed class BarbariansMonsterData
{
    // Values of LegionInfo.TriggerState.
    private const uint NormalTroops = 2;
    private const uint EliteTroops = 3;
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

    /// <summary>The points of the map where the invaders are. The key is the point's id.</summary>
    public Dictionary<ulong, LegionInvasionPoint> PointPaths { get; } = [];

    /// <summary>
    /// The invaders' troops at each of their places on the map, by the place's id. The troops of a place are only known after the player has opened
    /// the page of this place.
    /// </summary>
    public Dictionary<ulong, SCGetLegionInvasion> PointInfos { get; } = [];

    /// <summary>Seconds until the invaders appear on the map.</summary>
    public int RefreshCdTime => Until(LegionInfo.RefreshTime);

    public int AttackCityCdTime => Until(LegionInfo.AttackCityTime);

    public int StartTime => Until(LegionInfo.StartTime);

    public int EndTime => Until(LegionInfo.EndTime);

    /// <summary>Whether players can attack the invaders on the map now.</summary>
    public bool IsOnMap => LegionInfo.TriggerState >= NormalTroops && AttackCityCdTime > 0 && RefreshCdTime == 0 && EndTime > 0;

    /// <summary>
    /// The table row of the invaders' current troops: normal troops, elite troops or a boss. Null if the tables don't contain these invaders.
    /// </summary>
    public LegionInvasionTroopsData? Troop => Legion is not { } legion ? null : LegionInvasionTroopsTable.Instance.findById(LegionInfo.TriggerState switch
    {
        Boss => legion.BossTroopID,
        EliteTroops => legion.EliteTroopID,
        NormalTroops => legion.NormalTroopID,
        _ => 1,
    });

    /// <summary>Id of the award for defeating the invaders' current troops. Normal troops, elite troops and the boss have different awards.</summary>
    public int Award => LegionInfo.TriggerState switch
    {
        Boss => Legion?.BossAward,
        EliteTroops => Legion?.EliteAward,
        _ => Legion?.NormalAward,
    } ?? 0;

    /// <summary>Name and level of the troops that the invaders have at the moment: normal troops, elite troops or a boss.</summary>
    public string Title => Troop is { } troop ? $"{Util._T(troop.TroopName)} {Wording.Level(troop.TroopLevel)}" : "";

    private LegionInvasionLegionsData? Legion =>
        LegionInvasionTriggerTable.Instance.findById((int)LegionInfo.TriggerId) is { } trigger ? LegionInvasionLegionsTable.Instance.findById(trigger.LegionID) : null;

    private static int Until(uint time) => (int)Math.Clamp(Util.GetLeftTime(time), 0, int.MaxValue);
}
