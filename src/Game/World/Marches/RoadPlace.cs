using System.Numerics;

namespace Hufu.Game.World;

/// <summary>A position on a road, with the direction of travel.</summary>
/// <param name="Percent">Distance from the road's start waypoint, as a fraction of the road (0 to 1).</param>
/// <param name="IsReverse">Whether the direction of travel is from the road's end to its start.</param>
internal readonly record struct RoadPlace(WorldPath Road, float Percent, bool IsReverse)
{
    /// <summary>
    /// The fraction of the road that lies behind the traveller, from 0 to 1. Unlike <see cref="Percent"/>, it is measured from the end at which the
    /// traveller entered the road.
    /// </summary>
    public float Travelled => Turn(Percent);

    public Vector3 Position => Road.GetPositionOnPath(Percent);

    /// <summary>The waypoint at this position. -1 if the position isn't at one of the road's ends.</summary>
    public int Waypoint => Percent switch
    {
        <= 0 => Road.StartPointId,
        >= 1 => Road.EndPointId,
        _ => -1,
    };

    /// <summary>Returns the position of a figure that enters a road at <paramref name="waypoint"/>, which must be one of the road's ends.</summary>
    public static RoadPlace Enter(WorldPath road, int waypoint)
    {
        var isReverse = waypoint != road.StartPointId;
        return new RoadPlace(road, isReverse ? 1 : 0, isReverse);
    }

    /// <summary>
    /// Converts a value of <see cref="Percent"/> into a value of <see cref="Travelled"/>, or back. If <see cref="IsReverse"/> is set, 0.2 becomes
    /// 0.8. Otherwise, both values are the same.
    /// </summary>
    /// <param name="percent">A fraction of the road, from 0 to 1.</param>
    public float Turn(float percent) => IsReverse ? 1 - percent : percent;

    /// <summary>Returns the position after a step in the direction of travel. A step that is too long ends at <paramref name="bound"/>.</summary>
    /// <param name="bound">The highest allowed value of <see cref="Travelled"/>. 1 is the end of the road.</param>
    /// <param name="fits">False if the step was too long.</param>
    public RoadPlace Advance(float step, float bound, out bool fits)
    {
        var share = step / Road.Length;
        fits = share <= bound - Travelled;
        return this with { Percent = Turn(fits ? Travelled + share : bound) };
    }
}
