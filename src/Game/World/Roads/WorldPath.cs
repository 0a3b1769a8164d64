using System.Numerics;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>A road between two waypoints. Shares of it run from 0 at its start to 1 at its end, whichever way somebody travels.</summary>
public sealed class WorldPath(WorldPathPathData row, Vector3[] nodes)
{
    public int Id => row.ID;

    public int StartPointId => row.StartPoint;

    public int EndPointId => row.EndPoint;

    /// <summary>How long a march over it counts, which need not be how long it looks.</summary>
    public int Length => row.Length;

    /// <summary>The points that its curve runs through, from the one waypoint to the other.</summary>
    public IReadOnlyList<Vector3> Nodes { get; } = nodes;

    public CRSpline Curve { get; } = CRSpline.CreateFromPath(nodes);

    public Vector3 GetPositionOnPath(float percent) => Curve.Interp(percent);

    /// <summary>The waypoint at the other end.</summary>
    public int FarEnd(int waypoint) => waypoint == StartPointId ? EndPointId : StartPointId;

    /// <summary>What is still to go from both ends to a share of it.</summary>
    public (int Waypoint, int Cost)[] Entries(float percent) => RoadNetwork.Ends(row, percent);
}
