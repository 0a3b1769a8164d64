using Hufu.Game.Heroes;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.SiegeField;

/// <summary>
/// The soldiers of one or more teams on the field. They stand on a block or march to the next one, and attack enemies on neighbouring blocks.
/// </summary>
public sealed class WorldWarSceneForce : Component
{
    /// <summary>
    /// Factor for the speed of marching forces. They march a little slower than on the server. So the server sends the next block of the route
    /// shortly before the force reaches its current target. The force can then march on without a stop.
    /// </summary>
    private const float Pace = 0.9f;

    /// <summary>Speed at which the force moves aside on its block when another force joins it, in units per second.</summary>
    private const float SeatPace = 8;

    /// <summary>
    /// Factor for the distance between the figures of a force in the close-up view. Used if several forces of the player share a block. The figures
    /// then stand closer together.
    /// </summary>
    private const float ClosedFromNear = 0.6f;
    private const float ClosedFromAbove = 0.8f;

    private const float SecondsBetweenWarnings = 5;
    private const float BeatenAlpha = 0.45f;

    private Soldier[] soldiers = [];
    private WorldWarAgentData rules;
    private Vector3 front;
    private float speed;
    private float untilWarning;
    private Vector3 seat;
    private bool isTakingSeat;
    private Node? recoverBuffEffect;

    public ForceFigures Look { get; private set; }

    /// <summary>A node at the center of the force. It carries the banner that is visible while the force is selected.</summary>
    public Node Flag { get; private set; }

    /// <summary>Id of the force if it belongs to the player; otherwise 0.</summary>
    public int UID => Record?.UID ?? 0;

    /// <summary>The server's data about the force if it belongs to the player; otherwise null.</summary>
    public WorldWarSceneMyForce? Record { get; private set; }

    public bool IsMyForce => Record != null;

    /// <summary>
    /// The value of the soldiers' bar on the force's card, from 0 to 1. During a fight, the bar isn't updated until the result is shown. Null if the
    /// force has no card.
    /// </summary>
    public float? ShownStrength { get; set; }

    public SoldierType AgentSoldierType => Look.Soldiers;

    public WorldWarSceneForceType Force
    {
        get;
        set
        {
            field = value;
            foreach (var soldier in soldiers)
                soldier.Figure.IsPlayer = IsFriend(value);
        }
    }

    public WorldWarSceneBlock CurrentBlock { get; private set; }

    /// <summary>The block to which the force marches. While the force stands still, this is <see cref="CurrentBlock"/>.</summary>
    public WorldWarSceneBlock TargetBlock { get; private set; }

    public bool IsMoving => CurrentBlock != TargetBlock;

    public bool IsAttacking => soldiers[0].IsAttacking;

    public string ForceName { get; private set; } = "";

    public string ForceCartName { get; private set; } = "";

    /// <summary>
    /// Whether a barn nearby gives food to the player's force. <see cref="IsRecoverSoldier"/> is true if barracks nearby give soldiers to the force.
    /// <see cref="IsBuff"/> is true if a stronghold nearby makes the force's attacks stronger.
    /// </summary>
    public bool IsRecoverFood { get; private set; }

    public bool IsRecoverSoldier { get; private set; }

    public bool IsBuff { get; private set; }

    private static WorldWarSceneController Field => WorldWarSceneController.Instance!;

    /// <summary>
    /// Returns whether forces attack a building. They don't attack barns, barracks and strongholds, but capture them by entering their blocks.
    /// </summary>
    public static bool BuildingCanAttack(WorldWarSceneBuildingState? building) =>
        building is { BuildingType: not (Kind.BARN or Kind.BARRACK or Kind.STRONGHOLD), CurrentHealth: > 0, TotalHealth: > 0 };

    /// <summary>Places the force on a block and ends its march.</summary>
    public void Init(WorldWarSceneBlock block)
    {
        TargetBlock = block;
        front = Map.FrontOf(Force);
        Flag.Position = block.Position + seat;
        MindGate(Gateway.On(block));
        foreach (var soldier in soldiers)
            soldier.Stand(Flag.Position, front);
        isTakingSeat = false;
        changeCurrentBlock(block);
    }

    /// <summary>Sets where the force stands on its block, and lets it walk there.</summary>
    /// <param name="place">The position relative to the block's center. Zero if no other force of the player is on the block.</param>
    internal void TakeSeat(Vector3 place)
    {
        if (place == seat)
            return;
        seat = place;
        var closed = Look.IsBottom ? ClosedFromNear : ClosedFromAbove;
        foreach (var soldier in soldiers)
            soldier.Closeness = place == Vector3.Zero ? 1 : closed;
        if (IsMoving)
            return;
        isTakingSeat = true;
        speed = SeatPace;
    }

    /// <summary>
    /// Starts the march to a neighbouring block. If the force hasn't finished its previous march, the target of that march becomes the <see
    /// cref="CurrentBlock"/> at once. The figures on the map don't jump to that target. Instead, they turn towards the new block from where they are.
    /// </summary>
    public void GoTo(WorldWarSceneBlock block)
    {
        if (Record is { IsBeaten: true } || block == TargetBlock)
            return;
        if (IsMoving)
            Arrive();
        MindGate(Gateway.On(block) ?? Gateway.On(TargetBlock));
        TargetBlock = block;
        var seconds = Record is { MoveCdTime: > 0 and var told } ? told : rules.MoveCD * (Record is { IsCart: true } ? rules.CartMoveFactor : 1);
        speed = ((block.Position - Flag.Position) with { Y = 0 }).Length() / seconds * Pace;
    }

    /// <summary>
    /// Copies the position and the march from the object that showed this force before the view changed. Each force of the player has two objects of
    /// this class: one for the close-up view and one for the view from above. Only one of them is visible at a time.
    /// </summary>
    /// <param name="other">The object for the previous view.</param>
    internal void Relieve(WorldWarSceneForce other)
    {
        Init(other.CurrentBlock);
        if (!other.IsMoving)
            return;
        MindGate(Gateway.On(other.TargetBlock) ?? Gateway.On(CurrentBlock));
        TargetBlock = other.TargetBlock;
        speed = other.speed;
        Flag.Position = other.Flag.Position;
        foreach (var soldier in soldiers)
            soldier.Stand(Flag.Position, front);
    }

    public void Rebirth(WorldWarSceneBlock block)
    {
        Init(block);
        EffectPool.Play(Templates.Folder + "Rebirth", Field.BuildingNode, block.Position);
        var wait = IsMiniWar
            ? $"{WorldWarWorldWarTable.Instance.findById(War.CopyId)?.RebirthCD}{Util._T("LOC_UI_COMMON_SECOND")}"
            : $"{rules.RebirthCD / 60}{Util._T("LOC_UI_COMMON_MINUTE")}";
        WorldWarSceneController.Tell(Util.Fill("LOC_WORLD_WAR_SCENE_AGENT_BIRTH", ForceName, wait));
    }

    /// <summary>
    /// Updates <see cref="IsRecoverFood"/>, <see cref="IsRecoverSoldier"/> and <see cref="IsBuff"/>, which say how nearby buildings help the force.
    /// Does nothing if the force isn't the player's own.
    /// </summary>
    public void CheckBuffEffect()
    {
        if (!IsMyForce)
            return;
        IsRecoverFood = false;
        IsRecoverSoldier = false;
        IsBuff = false;
        foreach (var building in Field.Buildings.Values)
        {
            IsRecoverFood |= building.checkFoodRecover(CurrentBlock.BlockId, Force);
            IsRecoverSoldier |= building.checkSoldierRecover(CurrentBlock.BlockId, Force);
            IsBuff |= building.checkBuffRange(CurrentBlock.BlockId, Force);
        }

        recoverBuffEffect!.Active = IsRecoverFood || IsRecoverSoldier;
    }

    internal void InitSoldiers(ForceFigures look)
    {
        Look = look;
        rules = RulesOf(look.Soldiers);
        Flag = new Node(nameof(Flag), Node) { Active = false };
        soldiers = [.. Formation.Of(look).Select(one => new Soldier(Node, one.Kind, one.Place, one.Size)
        {
            SpeedFactor = look.Soldiers == SoldierType.INVALID ? (float)rules.MoveCD / RulesOf(one.Kind).MoveCD : 1,
        })];
    }

    /// <summary>Marks this force as the player's own, and adds its banner.</summary>
    /// <param name="record">The server's data about the force.</param>
    internal void Enlist(WorldWarSceneMyForce record)
    {
        Record = record;
        recoverBuffEffect = Templates.Mark("effect_gz_huifu_pfb", Node);
        var banner = Templates.Mark("WorldWarSceneFlag", Flag);
        banner.Active = true;
        banner.LocalScale = new Vector3(Look.IsBottom ? 0.55f : 1);
        InitName();
        CheckBuffEffect();
    }

    protected override void OnUpdate()
    {
        var camera = Field.CameraController;
        if (IsMoving || isTakingSeat)
            March(isShown: IsMyForce || camera.Seeable(Flag.Position), isFromAbove: camera.Level > 0);
        else if (camera.Seeable(Flag.Position) || IsMyForce)
            Hold();
        if (Record is not { } record)
            return;
        recoverBuffEffect!.Position = Flag.Position;
        foreach (var soldier in soldiers)
            soldier.Figure.Alpha = record.IsBeaten ? BeatenAlpha : 1;
        if ((untilWarning -= Time.Delta) >= 0)
            return;
        untilWarning = SecondsBetweenWarnings;
        if (IsSurrounded())
            WorldWarSceneController.Tell(Util.Fill("LOC_WORLD_WAR_SCENE_AGENT_SURROUND", ForceName));
    }

    private static WorldWarAgentData RulesOf(SoldierType kind) =>
        WorldWarAgentTable.Instance.findBySoldierType(kind) ?? WorldWarAgentTable.Instance.findBySoldierType(SoldierType.SOLDIER_INFANTRY)!;

    private void InitName()
    {
        var name = Record!.IsLegion ? Player.PlayerName : null;
        if (LeaderOf(Record) is { } leader)
            name = HeroTexts.Name(leader);
        if (name == null)
            return;
        ForceName = Util.Fill(Record.IsLegion ? "LOC_UI_COMMON_SBS_LEGION" : "LOC_UI_COMMON_SBS_TEAM", name);
        ForceCartName = Util.Fill("LOC_UI_COMMON_SBS_CART", name);
    }

    private void MindGate(Gateway? gate)
    {
        foreach (var soldier in soldiers)
            soldier.Gate = gate;
    }

    private void changeCurrentBlock(WorldWarSceneBlock block)
    {
        CurrentBlock = block;
        CheckBuffEffect();
    }

    /// <summary>Moves the force towards <see cref="TargetBlock"/> for one frame.</summary>
    /// <param name="isShown">True for the player's own forces, and for other forces that the player can see. If false, the force jumps to the
    /// block.</param>
    /// <param name="isFromAbove">Whether the camera shows the field from above. The soldiers then walk. In the close-up view, they run.</param>
    private void March(bool isShown, bool isFromAbove)
    {
        var anchor = TargetBlock.Position + seat;
        var step = speed * Time.Delta;
        var isOnTheWay = false;
        var way = anchor - Flag.Position;
        Flag.Position = way.Length() > step ? Flag.Position + Vector3.Normalize(way) * step : anchor;
        foreach (var soldier in isShown ? soldiers : [])
            isOnTheWay |= soldier.March(anchor, front, step, isFromAbove ? "walk1" : "run1", isEager: isFromAbove || IsMyForce);
        if (isOnTheWay)
            return;
        var hasMarched = IsMoving;
        Init(TargetBlock);
        if (hasMarched)
            Field.ReachTarget(this);
    }

    private void Arrive()
    {
        changeCurrentBlock(TargetBlock);
        Field.ReachTarget(this);
    }

    private void Hold()
    {
        var foe = Record is { IsBeaten: true } ? null : FindFoe();
        var facing = foe == null ? Quaternion.Identity : Turns.Towards(CurrentBlock.WayTo(foe));
        foreach (var soldier in soldiers)
        {
            if (foe == null)
                soldier.Rest(CurrentBlock.Position + seat, front);
            else
                soldier.Strike(facing);
        }
    }

    private WorldWarSceneBlock? FindFoe()
    {
        var war = War;
        foreach (var id in Map.BlockConnection[CurrentBlock.BlockId])
        {
            var holder = Force;
            if (war.GetBlockState(id) is { TeamNumber: > 0 } block)
                holder = block.Occupied;
            else if (war.GetBuildingState(id) is { } building && BuildingCanAttack(building))
                holder = building.Occupied;
            if (holder != Force && holder != WorldWarSceneForceType.FORCE_NONE)
                return Map.GetBlockById(id);
        }

        return null;
    }

    /// <summary>Returns whether enemies hold all neighbouring blocks. In a base or a barn, a force never counts as surrounded.</summary>
    private bool IsSurrounded()
    {
        foreach (var id in Map.BlockConnection[TargetBlock.BlockId])
        {
            if (War.GetBlockState(id) is { } block && (block.Occupied == Force || block.Occupied == WorldWarSceneForceType.FORCE_NONE))
                return false;
        }

        return BuildingOn(TargetBlock.BlockId) is not (Kind.BASE or Kind.BARN);
    }
}
