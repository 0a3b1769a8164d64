using System.Numerics;

namespace Hufu.Game.World;

/// <summary>Somewhere on a road, with the direction of travel.</summary>
internal sealed class RoadPlace(WorldPath road, float percent, bool isReverse)
{
    public WorldPath Road => road;

    /// <summary>The share of the road from its start waypoint.</summary>
    public float Percent { get; private set; } = percent;

    /// <summary>Travels from the road's end to its start.</summary>
    public bool IsReverse { get; set; } = isReverse;

    /// <summary>The share in the direction of travel.</summary>
    public float Travelled => Turn(Percent);

    public Vector3 Position => road.GetPositionOnPath(Percent);

    /// <summary>The waypoint that it stands on; -1 between the two.</summary>
    public int Waypoint => Percent <= 0 ? road.StartPointId : Percent >= 1 ? road.EndPointId : -1;

    /// <summary>At the beginning of a road that is entered from one of its ends.</summary>
    public static RoadPlace Enter(WorldPath road, int waypoint)
    {
        var isReverse = waypoint != road.StartPointId;
        return new RoadPlace(road, isReverse ? 1 : 0, isReverse);
    }

    /// <summary>Between a share of the road and one in the direction of travel, both ways.</summary>
    public float Turn(float percent) => IsReverse ? 1 - percent : percent;

    /// <summary>Goes on, but not beyond a share in the direction of travel. Answers whether the whole step fitted.</summary>
    public bool Advance(float step, float bound)
    {
        var share = step / road.Length;
        var fits = share <= bound - Travelled;
        Percent = Turn(fits ? Travelled + share : bound);
        return fits;
    }
}
