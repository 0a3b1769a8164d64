using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using static Hufu.Game.World.RoadGenerator;

namespace Hufu.Game.World;

/// <summary>Highlights the routes of the player's figure and of the player's teams on the roads of the world map.</summary>
/// <remarks>The parameters <c>start</c> and <c>end</c> are the positions on a road where the highlighted part begins and ends. 0 is the road's start
/// point, and 1 is its end point. If a route leads along several roads, <c>start</c> is a position on the first road, and <c>end</c> is a position on
/// the last road. Methods that receive waypoints also accept -1. The highlighted part then begins at the first waypoint, or ends at the last
/// waypoint.</remarks>
public sealed class WorldRoad : GoSingleton<WorldRoad>
{
    /// <summary>Two positions on a road count as equal if the distance between them is less than this fraction of the road's length.</summary>
    private const float SameShare = 1e-5f;

    private readonly Dictionary<int, MeshRenderer> roads = [];
    private readonly Dictionary<int, MeshRenderer> teamRoads = [];

    public Material NormalMaterial { get; } = new("World/Road");

    private Material DispatchMaterial => field ??= new Material(NormalMaterial.Shader) { Queue = NormalMaterial.Queue + 1 };

    private RoadGenerator Generator { get; } = new(new RoadGenerateConfig(segmentLength: 5, roadWidth: 5, softEdgeWidth: 2));

    /// <summary>Highlights the route of the player's figure.</summary>
    /// <param name="waypoints">Ids of the waypoints along the route.</param>
    /// <param name="start">Where the route begins on its first road: 0 is the road's start point, 1 is its end point. -1 if the route begins at the
    /// first waypoint.</param>
    /// <param name="end">Where the route ends on its last road: 0 is the road's start point, 1 is its end point. -1 if the route ends at the last
    /// waypoint.</param>
    public void highlight(IReadOnlyList<int> waypoints, float start, float end)
    {
        foreach (var (road, from, to) in Stretches(waypoints, start, end))
            highlight(road.Id, from, to);
    }

    public void highlight(int startPoint, int endPoint, float start, float end) => highlight([startPoint, endPoint], start, end);

    public void highlight(int id, float start, float end) => ChangeState(id, start, end, RoadState.Highlight);

    public void dispatch(int id, float start, float end) => ChangeState(id, start, end, RoadState.Dispatch);

    public void clear(int id) => ChangeState(id, 0, 1, RoadState.Normal);

    public void clearHighlight(IReadOnlyList<int> waypoints)
    {
        foreach (var (road, _, _) in Stretches(waypoints, -1, -1))
            clear(road.Id);
    }

    /// <summary>
    /// Highlights the route of a team. The team's previous route is no longer highlighted. If the team is going to a resource point beside the road,
    /// the highlighted route leads up to that point.
    /// </summary>
    public void highlightDispatchTeamRoad(WorldWarTeam team, IReadOnlyList<int> waypoints, float start, float end) =>
        ShowTeamRoad(team.RoadId, team.MoveData, waypoints, start, end);

    /// <summary>Highlights the route of one of the player's teams, given by its number. Does nothing if there is no such team.</summary>
    public void highlightDispatchTeamRoad(int teamIdx, IReadOnlyList<int> waypoints, float start, float end)
    {
        if (Player.getTeamMoveData(teamIdx) is { } march)
            ShowTeamRoad(teamIdx, march, waypoints, start, end);
    }

    public void clearDispatchTeamRoad(int teamId)
    {
        if (teamRoads.Remove(teamId, out var ribbon))
            ribbon.Node.Destroy();
    }

    private static List<(WorldPath Road, float From, float To)> Stretches(IReadOnlyList<int> waypoints, float start, float end)
    {
        var stretches = new List<(WorldPath, float, float)>();
        for (var i = 1; i < waypoints.Count; i++)
        {
            if (WorldPathManager.Instance?.GetPath(waypoints[i - 1], waypoints[i]) is not { } road)
                continue;
            var near = waypoints[i - 1] == road.StartPointId ? 0 : 1;
            var from = i == 1 && start >= 0 ? start : near;
            var to = i == waypoints.Count - 1 && end >= 0 ? end : 1 - near;
            stretches.Add((road, from, to));
        }

        return stretches;
    }

    /// <summary>Returns the line from the road to the resource point where the march ends. Null if the march ends elsewhere.</summary>
    private static Vector3[]? SpurOf(MoveData march, WorldPath road, float end)
    {
        (int Path, float Percent, IReadOnlyList<float> Position)? place = march.DispatchTarget switch
        {
            TargetType.TARGET_FORCE_RESOURCE when WorldData.Instance.GetResourceByUid(march.DispatchTargetId)?.Place is { } row =>
                (row.Path, row.Percent, row.Position),
            TargetType.TARGET_RESOURCE when Player.GetResourceByUid(march.DispatchTargetId)?.Place is { } row =>
                (row.Path, row.Percent, row.Position),
            _ => null,
        };
        return place is { Position: [var x, var y, var z, ..] } there && there.Path == road.Id && MathF.Abs(Math.Clamp(there.Percent, 0, 1) - end) < SameShare
            ? [road.GetPositionOnPath(end), new Vector3(x, y, z)]
            : null;
    }

    private static Mesh Join(List<Mesh> pieces)
    {
        var indices = new List<int>();
        var before = 0;
        foreach (var piece in pieces)
        {
            indices.AddRange(piece.Indices.Select(corner => before + corner));
            before += piece.Positions.Length;
        }

        return new Mesh
        {
            Positions = [.. pieces.SelectMany(static piece => piece.Positions)],
            Normals = [.. pieces.SelectMany(static piece => piece.Normals)],
            Colors = [.. pieces.SelectMany(static piece => piece.Colors)],
            Uvs = [.. pieces.SelectMany(static piece => piece.Uvs)],
            Indices = [.. indices],
        };
    }

    private void ShowTeamRoad(int id, MoveData march, IReadOnlyList<int> waypoints, float start, float end)
    {
        if (Stretches(waypoints, start, end) is not [.., var last] stretches)
            return;
        var pieces = stretches.ConvertAll(stretch => Generator.generate(stretch.Road.Nodes, RoadState.Dispatch, stretch.From, stretch.To));
        if (SpurOf(march, last.Road, last.To) is { } spur)
            pieces.Add(Generator.generate(spur, RoadState.Dispatch, 0, 1));
        if (!teamRoads.TryGetValue(id, out var ribbon))
            ribbon = teamRoads[id] = AddRibbon($"RoadDispatchTeam{id}", DispatchMaterial);
        ribbon.Mesh = Join(pieces);
    }

    private void ChangeState(int id, float start, float end, RoadState state)
    {
        if (RibbonOf(id) is not { Mesh: { } mesh } ribbon)
            return;
        int CornerAt(float share) => (int)(Math.Clamp(share, 0, 1) * mesh.Colors.Length);

        for (var i = CornerAt(MathF.Min(start, end)); i < CornerAt(MathF.Max(start, end)); i++)
            mesh.Colors[i] = WithState(mesh.Colors[i], state);

        // Set the direction of the arrows for the whole road, even if only a part of the road changes. If the direction changed in the middle of the
        // road, the arrow there would be distorted.
        var arrowDirection = end < start ? -1 : 1;
        for (var i = 0; i < mesh.Uvs.Length; i++)
            mesh.Uvs[i].Z = arrowDirection;
        mesh.Changed();
        ribbon.Node.Active = state != RoadState.Normal;
    }

    /// <summary>Returns the strip on the ground that highlights a road, and creates it on first use.</summary>
    private MeshRenderer? RibbonOf(int id)
    {
        if (roads.TryGetValue(id, out var ribbon) || WorldPathManager.Instance?.GetPath(id) is not { } road)
            return ribbon;
        ribbon = roads[id] = AddRibbon($"Road{id}", NormalMaterial);
        ribbon.Mesh = Generator.generate(road.Nodes, RoadState.Normal, 0, 1);
        return ribbon;
    }

    private MeshRenderer AddRibbon(string name, Material look) => new Node(name, Node).Add(new MeshRenderer { Material = look, CastsShadow = false });
}
