using System.Numerics;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>
/// A road between two waypoints. Fractions of a road run from 0 at its start to 1 at its end, regardless of the direction of travel.
/// </summary>
public sealed class WorldPath(WorldPathPathData row, Vector3[] nodes)
{
    public int Id => row.ID;

    public int StartPointId => row.StartPoint;

    public int EndPointId => row.EndPoint;

    /// <summary>Length that is used for marches. It may differ from the visible length.</summary>
    public int Length => row.Length;

    /// <summary>The points of the road's curve, from one waypoint to the other.</summary>
    public IReadOnlyList<Vector3> Nodes { get; } = nodes;

    public CRSpline Curve { get; } = CRSpline.CreateFromPath(nodes);

    public Vector3 GetPositionOnPath(float percent) => Curve.Interp(percent);

    /// <summary>Returns the waypoint at the other end of the road.</summary>
    public int FarEnd(int waypoint) => waypoint == StartPointId ? EndPointId : StartPointId;

    /// <summary>Returns both ends of the road, each with its distance from a point on the road.</summary>
    public (int Waypoint, int Cost)[] Entries(float percent) => RoadNetwork.Ends(row, percent);
}
