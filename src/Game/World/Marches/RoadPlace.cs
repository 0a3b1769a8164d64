using System.Numerics;

namespace Hufu.Game.World;

/// <summary>Somewhere on a road, with the direction of travel.</summary>
/// <param name="Percent">The share of the road from its start waypoint.</param>
/// <param name="IsReverse">Travels from the road's end to its start.</param>
internal readonly record struct RoadPlace(WorldPath Road, float Percent, bool IsReverse)
{
    /// <summary>The share in the direction of travel.</summary>
    public float Travelled => Turn(Percent);

    public Vector3 Position => Road.GetPositionOnPath(Percent);

    /// <summary>The waypoint that it stands on; -1 between the two.</summary>
    public int Waypoint => Percent switch
    {
        <= 0 => Road.StartPointId,
        >= 1 => Road.EndPointId,
        _ => -1,
    };

    /// <summary>At the beginning of a road that is entered from one of its ends.</summary>
    public static RoadPlace Enter(WorldPath road, int waypoint)
    {
        var isReverse = waypoint != road.StartPointId;
        return new RoadPlace(road, isReverse ? 1 : 0, isReverse);
    }

    /// <summary>Between a share of the road and one in the direction of travel, both ways.</summary>
    public float Turn(float percent) => IsReverse ? 1 - percent : percent;

    /// <summary>The place a step farther, but not beyond a share in the direction of travel.</summary>
    /// <param name="fits">The whole step could be taken.</param>
    public RoadPlace Advance(float step, float bound, out bool fits)
    {
        var share = step / Road.Length;
        fits = share <= bound - Travelled;
        return this with { Percent = Turn(fits ? Travelled + share : bound) };
    }
}
