using System.Numerics;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>
/// A road between two waypoints. A position on the road is a number from 0 to 1: 0 is the waypoint <see cref="StartPointId"/>, and 1 is the waypoint
/// <see cref="EndPointId"/>. This is the same for travellers in both directions.
/// </summary>
public sealed class WorldPath(WorldPathPathData row, Vector3[] nodes)
{
    public int Id => row.ID;

    public int StartPointId => row.StartPoint;

    public int EndPointId => row.EndPoint;

    /// <summary>Length of the road, used to calculate how long a march takes. The length of <see cref="Curve"/> may be different.</summary>
    public int Length => row.Length;

    /// <summary>The points through which the road's curve passes. The first and the last point are the ends of the road.</summary>
    public IReadOnlyList<Vector3> Nodes { get; } = nodes;

    public CRSpline Curve { get; } = CRSpline.CreateFromPath(nodes);

    public Vector3 GetPositionOnPath(float percent) => Curve.Interp(percent);

    /// <summary>Returns the waypoint at one end of the road, given the one at the other end.</summary>
    public int FarEnd(int waypoint) => waypoint == StartPointId ? EndPointId : StartPointId;

    /// <summary>Returns the waypoints at both ends of the road. The cost of each waypoint is its distance from a position on the road.</summary>
    /// <param name="percent">The position on the road: 0 is the road's start, 1 is its end.</param>
    public (int Waypoint, int Cost)[] Entries(float percent) => RoadNetwork.Ends(row, percent);
}
