using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>Shows a declared war on the map: first the army's march to the attacked city, then the fight at its walls.</summary>
public sealed class WorldWarShowTeam : Component
{
    private const string ArmyModel = "Character/WorldWarTeam10";

    /// <summary>The march begins and ends at this distance from the centers of the two cities.</summary>
    private const float POSITION_OFFSET = 40;

    private const float PATH_UPDATE_RATE = 0.1f;
    private const float TapWidth = 40;
    private const float TapHeight = 24;

    private readonly List<Leg> legs = [];
    private LocalWorldWarData war;
    private WorldAgent army;
    private MeshRenderer? route;
    private float routeLength;
    private float elapsed;
    private float total;
    private float sinceReveal;

    public enum WorldWarState
    {
        Prepare,
        Start,
    }

    public WorldWarState State { get; private set; }

    /// <summary>The point near the attacked city where the march ends.</summary>
    public Vector3 targetPosition { get; private set; }

    public WorldAgent Army => army;

    /// <summary>The fighting soldiers that the map shows during the war. Null until the war has begun.</summary>
    public WorldWar? Fight { get; private set; }

    /// <summary>Creates the army of a declared war, and starts its march to the attacked city. Returns null if no road leads there.</summary>
    public static WorldWarShowTeam? Create(LocalWorldWarData war, Node parent)
    {
        var cities = WorldCityCityTable.Instance;
        var roads = WorldPathManager.Instance!;
        if (cities.findById(war.City1) is not { } start || cities.findById(war.City2) is not { } target)
            return null;
        var way = roads.GeneratePathWaypointToWaypoint(start.Waypoint, target.Waypoint);
        if (way.Count < 2)
            return null;
        var shown = new Node($"War{war.UID}", parent).Add(new WorldWarShowTeam { war = war });
        foreach (var (from, to) in way.Zip(way.Skip(1)))
        {
            if (roads.GetPath(from, to) is { } road)
                shown.legs.Add(new Leg(road, from != road.StartPointId));
        }

        shown.SetOut(way);
        return shown;
    }

    public void Release()
    {
        Fight?.Release();
        WorldFigures.Remove(Node);
        WorldManager.Instance?.UpdateCityHitFx(war.City2);
    }

    /// <summary>
    /// Extends the glowing line that shows which part of the route the army has already taken. When the war begins on the server, starts the attack
    /// on the city, even if the army hasn't arrived there yet.
    /// </summary>
    protected override void OnUpdate()
    {
        if (State == WorldWarState.Start || (sinceReveal += Time.Delta) < PATH_UPDATE_RATE)
            return;
        elapsed += sinceReveal;
        sinceReveal = 0;
        if ((WorldData.Instance.GetWorldWar(war.UID) ?? war).StartLeftTime < 1)
            Storm();
        else
            Reveal();
    }

    private void SetOut(List<int> way)
    {
        army = WorldFigures.Place(WorldFigures.OfForce(ArmyModel, war.Force1, ArmyModel), Node, "Army", Const.LAYER_SOLDIERS);
        army.UserData = war;
        WorldFigures.LetTap(army.LandModel!.Parent!, TapWidth, TapHeight);
        var length = Math.Max(0, legs.Sum(static leg => leg.Road.Length) - 2 * POSITION_OFFSET);
        var (last, end) = PlaceAt(length);
        targetPosition = WorldGround.GetPointOnLand(legs[last].Road.GetPositionOnPath(end));
        if (war.StartLeftTime < 1)
        {
            Storm();
            return;
        }

        elapsed = Math.Max(0, -Util.GetLeftTime(war.DeclareTime));
        total = elapsed + war.StartLeftTime;
        CreateWorldWarTeamRoad();
        var (leg, share) = PlaceAt(length * elapsed / total);
        army.SetPosition(legs[leg].Road.Id, share);
        army.Speed = length / total;
        army.onMoveComplete.Add(_ => Storm());
        if (length > 0)
            army.MoveTo(way[leg..(last + 2)], end);
    }

    /// <summary>
    /// Returns where the army is after it has marched a distance: the index of the road in <see cref="legs"/>, and the position on this road, from 0
    /// at its start to 1 at its end.
    /// </summary>
    private (int Leg, float Share) PlaceAt(float distance)
    {
        var leg = 0;
        var left = distance + Math.Min(POSITION_OFFSET, legs.Sum(static one => one.Road.Length) / 2f);
        for (; leg < legs.Count - 1 && left > legs[leg].Road.Length; leg++)
            left -= legs[leg].Road.Length;
        var share = Math.Clamp(left / Math.Max(1, legs[leg].Road.Length), 0, 1);
        return (leg, legs[leg].IsReverse ? 1 - share : share);
    }

    private void CreateWorldWarTeamRoad()
    {
        var nodes = legs.SelectMany(static (leg, place) =>
        {
            var points = leg.IsReverse ? leg.Road.Nodes.Reverse() : leg.Road.Nodes;
            return points.Skip(place == 0 ? 0 : 1);
        });
        var mesh = WorldWarRoadGenerator.Generate([.. nodes]);
        mesh.Positions = Array.ConvertAll(mesh.Positions, WorldGround.GetPointOnLand);
        routeLength = mesh.Uvs[^1].Y;
        route = new Node("Route", Node).Add(new MeshRenderer { Mesh = mesh, Material = new Material("World/WarRoute"), CastsShadow = false });
        Reveal();
    }

    /// <summary>Makes the route glow up to the army's position.</summary>
    private void Reveal() => route?.Material.Set("_Range", elapsed / total * Math.Max(0, routeLength - 2 * POSITION_OFFSET) + POSITION_OFFSET);

    private void Storm()
    {
        State = WorldWarState.Start;
        route?.Node.Destroy();
        route = null;
        var (leg, share) = PlaceAt(Math.Max(0, legs.Sum(static one => one.Road.Length) - 2 * POSITION_OFFSET));
        army.SetPosition(legs[leg].Road.Id, share);
        army.LookAt(WorldCityCityTable.Instance.findById(war.City2)!.Waypoint);
        army.PlayAnimation(isWater: false, "attack1");
        WorldManager.Instance?.GetCity(war.City2)?.IsAttacked = true;
        if (Fight != null)
            return;
        Fight = new WorldWar(war);
        Fight.Init(Node);
    }

    private readonly record struct Leg(WorldPath Road, bool IsReverse);
}
