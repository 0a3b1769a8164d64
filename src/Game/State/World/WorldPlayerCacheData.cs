using System.Numerics;

namespace Hufu.Game.State;

/// <summary>How the player's figure marched when the world was left, to go on from there.</summary>
public sealed class WorldPlayerCacheData
{
    public bool IsPause { get; set; }

    public int Id { get; set; }

    public int WaypointIndex { get; set; }

    public int StartPathId { get; set; }

    public int EndPathId { get; set; }

    public int CurrentPathId { get; set; }

    public float StartPercentage { get; set; }

    public float EndPercentage { get; set; }

    public float CurrentPercentage { get; set; }

    public Vector3 Position { get; set; }

    public Quaternion Rotation { get; set; }

    public List<int> WaypointList { get; set; } = [];
}
