using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.SiegeField;

/// <summary>
/// A building on the field, in the colors of the side that holds it. Barns, barracks and strongholds also help the forces of this side on the
/// surrounding blocks.
/// </summary>
public sealed class WorldWarSceneBuilding : Component
{
    private const int EffectRadius = 2;
    private const float SecondsOfFade = 1;
    private const float SecondsOfCollapse = 4;
    private const float Shudders = 70;
    private const float ShudderDegrees = 2.5f;

    private readonly HashSet<int> range = [];
    private string model = "";
    private Node body;
    private Node? destroyedSfx;

    public int BlockId { get; private set; }

    public Kind BuildingType { get; private set; }

    /// <summary>The side that holds the building.</summary>
    public WorldWarSceneForceType ForceType { get; private set; }

    /// <summary>The top of the building. If it is a tower, its arrows start here.</summary>
    public Node SpecialPosition { get; private set; }

    public bool IsRuined => destroyedSfx != null;

    public bool checkFoodRecover(int blockId, WorldWarSceneForceType side) =>
        BuildingType == Kind.BARN && Reaching(blockId, side) is { CurrentStorage: > 0, CurrentHealth: > 0 };

    public bool checkSoldierRecover(int blockId, WorldWarSceneForceType side) =>
        BuildingType == Kind.BARRACK && Reaching(blockId, side) is { CurrentStorage: > 0, CurrentHealth: > 0 };

    public bool checkBuffRange(int blockId, WorldWarSceneForceType side) => BuildingType == Kind.STRONGHOLD && Reaching(blockId, side) is { IsDestroyed: false };

    /// <summary>Creates a building. Returns null if there is no 3D model or effect for it.</summary>
    internal static WorldWarSceneBuilding? Create(WorldWarSceneBuildingState state, Node parent)
    {
        if (GetBuildingModelPath(state.BuildingType, isEnemy: !IsFriend(state.Occupied)) is not { } path
            || (!Effects.Has(path) && ResourceManager.getResource<Model>(path) == null))
        {
            return null;
        }

        var building = new Node(path, parent).Add<WorldWarSceneBuilding>();
        building.Init(state, path);
        return building;
    }

    /// <summary>Updates the building after it has been captured, destroyed or rebuilt.</summary>
    internal void Follow(WorldWarSceneBuildingState state)
    {
        var hasChangedHands = ForceType != state.Occupied;
        ForceType = state.Occupied;
        if (hasChangedHands && !state.IsDestroyed)
            EffectPool.Play(Templates.Folder + (IsFriend(ForceType) ? "Taken" : "Lost"), Node);
        if (state.IsDestroyed && !IsRuined)
        {
            Collapse();
        }
        else if (!state.IsDestroyed && (hasChangedHands || IsRuined))
        {
            destroyedSfx?.Destroy();
            destroyedSfx = null;
            body.Destroy();
            body = Raise();
        }
    }

    internal void Fade(bool isFadingOut, Action? done = null)
    {
        var fade = body.Add<GameObjectFadeEffect>();
        var look = body.Get<MeshRenderer>();
        look?.Material = Material.Solid;
        fade.BeginFadeEffect(isFadingOut, SecondsOfFade, () =>
        {
            look?.Material = Material.Still;
            fade.Remove();
            done?.Invoke();
        });
    }

    private static string? GetBuildingModelPath(Kind type, bool isEnemy)
    {
        if (MiniWorldWarBuildingTable.Instance.find(row => row.Type == type) is not { } found)
            return null;
        return Templates.Folder + (isEnemy && found.Mode2.Length > 0 ? found.Mode2 : found.Model);
    }

    private static bool IsWall(Kind type) => type is Kind.BARRIER_ZHALAN_1 or (>= Kind.MUQIANG_1 and <= Kind.STONE_GATE_OPEN);

    private void Init(WorldWarSceneBuildingState state, string path)
    {
        var block = Map.GetBlockById(state.BlockId)!;
        BlockId = state.BlockId;
        BuildingType = state.BuildingType;
        ForceType = state.Occupied;
        model = path;
        var angle = IsMiniWar ? MiniWorldWarMiniTable.Instance.getBuildingAngle(War.CopyId, (int)ForceType, BuildingType, BlockId) : 0;
        Node.Rotation = angle != 0 ? Turns.FromDegrees(new Vector3(0, angle, 0)) : Turns.Towards(-Map.FrontOf(MySide));
        Node.Position = IsWall(BuildingType) ? block.WallLine : block.Position;
        body = Raise();
        var height = body.Get<MeshRenderer>()?.Mesh!.Box.High.Y ?? 0;
        SpecialPosition = new Node(nameof(SpecialPosition), Node) { LocalPosition = Vector3.UnitY * height };
        if (BuildingType is Kind.BARN or Kind.BARRACK or Kind.STRONGHOLD)
            SetRange(EffectRadius);
        if (!state.IsDestroyed)
            return;
        body.Destroy();
        LayInRuins();
    }

    /// <summary>
    /// Creates the building's 3D model. A building that can be captured has two models: one for the player's side and one for the enemy's side.
    /// </summary>
    private Node Raise()
    {
        if (Effects.Has(model))
            return Templates.Make(model, Node)!;
        if (ForceType == WorldWarSceneForceType.FORCE_NONE)
            return Place(model)!;
        return Place(model + (IsFriend(ForceType) ? "_Own" : "_Enemy")) ?? Place(model)!;
    }

    private Node? Place(string path)
    {
        var node = ResourceManager.getResource<Model>(path)?.Place(Node);
        node?.Get<MeshRenderer>()!.Material = Material.Still;

        // Walls and other obstacles can't be tapped. A tap on them selects the ground behind, where a force could go.
        if (!WorldWarSceneController.IsBuildingBarrier(BuildingType))
            node?.Add<Pickable>();
        return node;
    }

    private void SetRange(int radius)
    {
        range.Add(BlockId);
        for (var ring = 0; ring < radius; ring++)
            range.UnionWith([.. range.SelectMany(static block => Map.BlockConnection[block])]);
    }

    private WorldWarSceneBuildingState? Reaching(int blockId, WorldWarSceneForceType side) =>
        range.Contains(blockId) && War.GetBuildingState(BlockId) is { } state && state.Occupied == side ? state : null;

    /// <summary>Lets the building shake and sink into the ground, and shows ruins in its place.</summary>
    private void Collapse()
    {
        var falling = body;
        var height = SpecialPosition.LocalPosition.Y;
        if (falling.Get<MeshRenderer>() is { } look)
        {
            look.Material = Material.Solid;
            look.CastsShadow = false;
        }

        LayInRuins();
        EffectPool.Play(Templates.Folder + "Collapse", Node);
        Tween.Value(0, 1, SecondsOfCollapse, Sink, falling).Ease(Easing.Linear).Then(falling.Destroy);

        void Sink(float share)
        {
            falling.LocalPosition = Vector3.UnitY * -height * share * share;
            falling.LocalRotation = Turns.FromDegrees(new Vector3(0, 0, (MathF.Sin(share * Shudders) * 0.5f + share * 6) * ShudderDegrees));
        }
    }

    private void LayInRuins()
    {
        body = Place(Templates.Folder + "WorldWarSceneRuin")!;
        destroyedSfx = Templates.Make(Templates.Folder + "Burning", Node);
    }
}
