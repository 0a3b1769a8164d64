using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>Shows a war that has begun: two columns of soldiers, one for each side, fight each other on the road between the cities.</summary>
public sealed class WorldWar(LocalWorldWarData data)
{
    /// <summary>Distance between the fight and the attacked city, if the war is a siege.</summary>
    private const float SiegeDistance = 70;

    private const float Glance = 0.01f;
    private const float NameDistance = 20;
    private const float TapWidth = 30;
    private const float TapHeight = 20;

    /// <summary>Name of the sound that the fight makes.</summary>
    private const string Din = "BattleDin";
    private const float DinReach = 300;

    private WorldAgent[] columns = [];

    public enum WorldWarType
    {
        NONE,
        FIELD,
        SIEGE,
        PALACE,
    }

    public ulong Id => data.UID;

    public int Path => data.Path;

    public Vector3 Position { get; private set; }

    public float PathPercentage { get; private set; }

    public static Vector3 GetNamePosition(WorldAgent agent) => Vector3.Transform(new Vector3(0, 0, -NameDistance), agent.Node.World);

    /// <summary>
    /// Creates the two columns of soldiers that fight each other on the road between the cities. Does nothing if the map doesn't contain this road.
    /// </summary>
    public void Init(Node parent)
    {
        if (WorldPathManager.Instance?.GetPath(Path) is not { } road)
            return;
        var isField = (WorldWarType)data.WorldWarCopyId == WorldWarType.FIELD;
        var isReverse = DetectPathReverse(road);
        var near = Math.Min(1, SiegeDistance / road.Length);
        var atGate = isReverse ? near : 1 - near;
        PathPercentage = isField ? 0.5f : atGate;
        var ahead = isReverse ? -Glance : Glance;
        columns =
        [
            InitForce(isField ? "Character/WorldWarForce1New" : "Character/WorldWarForceGongChengNew", parent, ahead),
            InitForce(isField ? "Character/WorldWarForce2New" : "Character/WorldWarForceShouChengNew", parent, -ahead),
        ];
        Position = columns[0].Position;
        new Node("Din", columns[0].Node) { Position = Position with { Y = WorldAmbience.Height } }.Add(new WorldSoundController { SoundName = Din, Distance = DinReach });
    }

    public void Release()
    {
        foreach (var column in columns)
            WorldFigures.Remove(column.Node);
        columns = [];
    }

    private static int? HolderAt(int waypoint) =>
        WorldCityCityTable.Instance.findByWaypoint(waypoint) is { } city ? WorldData.Instance.Cities.GetValueOrDefault(city.ID)?.Force : null;

    /// <summary>Returns true if the attacker's city is at the road's end point, and false if it is at the start point.</summary>
    private bool DetectPathReverse(WorldPath road) => HolderAt(road.StartPointId) is { } first ? first != data.Force1 : HolderAt(road.EndPointId) == data.Force1;

    private WorldAgent InitForce(string model, Node parent, float ahead)
    {
        var column = WorldFigures.Place(model, parent, "Column", Const.LAYER_SOLDIERS);
        column.UserData = data;
        column.SetPosition(Path, PathPercentage);
        column.LookAt(Path, Math.Clamp(PathPercentage + ahead, 0, 1));
        column.PlayAnimation(isWater: false, "attack1");
        WorldFigures.LetTap(column.LandModel!.Parent!, TapWidth, TapHeight);
        return column;
    }
}
