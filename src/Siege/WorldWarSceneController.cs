using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Social;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.SiegeField;

/// <summary>
/// The main class of a siege. It loads the field, applies the server's status updates, and passes them to the classes that show forces, buildings and
/// effects. The other part of this class contains the player's orders.
/// </summary>
public sealed partial class WorldWarSceneController : GoSingleton<WorldWarSceneController>, ISiegeLevel
{
    /// <summary>Number of garrisons that are created in each frame while the siege is loading.</summary>
    private const int LoadedAtOnce = 21;
    private const int TopAtOnce = 11;
    private const int BottomAtOnce = 1;

    public WorldWarSceneCameraController CameraController;
    public WorldWarSceneBlockPanel BlockPanel;
    public BlockPaint Paint;
    public SiegeEnvironment Surroundings;

    /// <summary>Parent node of all soldiers. One of its components draws them.</summary>
    public Node ForceNode;

    public Node BuildingNode;

    private readonly Following on = new();
    private readonly NpcTalks talks = new();
    private OwnForces own;
    private Fortifications works;
    private BlockEffects effects;
    private SiegeTouch touch;

    /// <summary>Ids of the blocks, buildings and forces that the latest status update has changed.</summary>
    private List<int> changedBlocks = [], changedBuildings = [], changedAgents = [];
    private List<WorldWarSceneAttackInfo> attacks = [];
    private Dictionary<int, List<int>> ownMarches = [], enemyMarches = [];

    public bool HasGround { get; private set; }

    public bool IsLoadingDone { get; private set; }

    public WorldWarScenePathFinder PathFinder { get; } = new();

    /// <summary>Simulates the server in the tutorial; null in real sieges.</summary>
    public WorldWarSceneFakeServer? FakeServer { get; private set; }

    /// <summary>The visible figures of the player's forces, by the id of the force. Don't store a figure, because zooming replaces it.</summary>
    public Dictionary<int, WorldWarSceneForce> MyForces => own.Models;

    /// <summary>The buildings by the id of their block.</summary>
    public Dictionary<int, WorldWarSceneBuilding> Buildings => works.Models;

    internal Garrisons Garrisons { get; private set; }

    internal FightDin Din { get; private set; }

    /// <summary>
    /// Returns whether this type of building or obstacle stops soldiers of every kind. Returns false for trees, because soldiers on foot can pass
    /// them.
    /// </summary>
    public static bool IsBuildingBarrier(Kind type) =>
        type is Kind.SPAWNPOINT or Kind.WATER_WELL or (>= Kind.BARRIER_ROCK_1 and <= Kind.AIR_WALL and not Kind.BARRIER_TREE_1);

    /// <summary>Returns the id of the portrait for a hero or an enemy. Returns 0 if the tables don't contain the id.</summary>
    public static int GetHeroPaintId(int heroId) =>
        HeroHeroTable.Instance.findById(heroId) is { PaintID: not 0 } hero ? hero.PaintID : EnemyEnemyTable.Instance.findById(heroId)?.PaintID ?? 0;

    public WorldWarSceneForce? GetMyForceByUid(int uid) => MyForces.GetValueOrDefault(uid);

    public WorldWarSceneBuilding? GetBuildingByBlockId(int blockId) => Buildings.GetValueOrDefault(blockId);

    /// <summary>
    /// Returns the position of the soldiers on a block of the map. If the soldiers are still marching to the block, returns their current position.
    /// If the block has no soldiers, returns the position of the block.
    /// </summary>
    public Vector3 HoldersOf(int blockId) => own.PlaceOn(blockId) ?? Garrisons.PlaceOn(blockId);

    public void InitFakeServer() => (FakeServer = new WorldWarSceneFakeServer()).Init();

    public void LoadWorldWarScene() => StartTask(Load());

    /// <summary>
    /// Replaces the figures of all forces after a change of the view. The old figures of a force stay visible until the new ones exist.
    /// </summary>
    internal IEnumerator<Wait> ChangeForces()
    {
        own.Show(isBottom: CameraController.Level <= 0);
        KeepSelection();
        yield return Wait.For(Garrisons.Raise(CameraController.Level > 0 ? TopAtOnce : BottomAtOnce));
        Menus.sendEvent(Const.UIEvents.EVENT_UPDATE_WORLDWAR_SCENE_HEALTHBAR);
    }

    /// <summary>Writes a message about the siege to the chat. Does nothing in the tutorial.</summary>
    internal static void Tell(string news)
    {
        if (!WorldData.Instance.FakeWorldWar)
            Player.addLocalSystemMessage(NetMsg.ChatType.SystemChat, news);
    }

    /// <summary>Called when a force has arrived at the block to which it marched.</summary>
    internal void ReachTarget(WorldWarSceneForce force)
    {
        if (force == MySelectedForce)
            FollowOrderedRoute();
        else if (!force.IsMyForce)
            Garrisons.Arrive(force);
    }

    protected override void _init()
    {
        var world = WorldData.Instance;
        var factory = new WorldWarSceneForceFactory(ForceNode);
        Garrisons = new Garrisons(factory, CameraController);
        own = new OwnForces(factory, this);
        works = new Fortifications(this);
        effects = new BlockEffects(BuildingNode);
        Route = new DrawnRoute(Node, Paint);
        on.Hear(world.OnWorldWarSceneBlocksChanged, blocks => changedBlocks = blocks);
        on.Hear(world.OnWorldWarSceneBuildingsChanged, blocks => changedBuildings = blocks);
        on.Hear(world.OnWorldWarSceneMyForcesChanged, agents => changedAgents = agents);
        on.Hear(world.OnWorldWarSceneGetAttackInfos, fights => attacks = fights);
        on.Hear(world.OnWorldWarSceneMoveForcesChanged, (isPlayer, marches) => (isPlayer ? ref ownMarches : ref enemyMarches) = marches);
        on.Hear(world.OnWorldWarSceneMyForcesBlockChanged, OnWorldWarAgentBlocksChanged);
        on.Hear(world.OnWorldWarClientEnvironmentChanged, Surroundings.Change);
        on.Hear(world.OnWorldWarSceneChanged, OnWorldWarSceneUpdate);
        Din = new FightDin(this);
        touch = new SiegeTouch(this);
        touch.Follow(on);
    }

    protected override void OnStart()
    {
        CameraController.MainCamera.Enabled = false;
        Map.LoadFromScene();
        StartTask(AwaitGround());

        IEnumerator<Wait> AwaitGround()
        {
            yield return Wait.Until(static () => Map.IsLoadingDone);
            CameraController.Init();
            HasGround = true;
        }
    }

    protected override void _release()
    {
        on.End();
        Din.End();
        ChatManager.Existing?.SetWarMode(false);
    }

    protected override void OnUpdate()
    {
        if (!IsLoadingDone)
            return;
        FakeServer?.Update();
        if (!CameraController.IsTweening)
            WorldData.Instance.UpdateWorldWarSceneMessage();
        own.Update();
        marks.Follow(MySelectedForce);
        Route.ShowAs(isWalked: !isPlanned && !IsPainting);
        Garrisons.ReleaseMarch();
        Din.Update();
    }

    private IEnumerator<Wait> Load()
    {
        marks = new SelectionMarks(Node);
        yield return Wait.For(Garrisons.Raise(LoadedAtOnce));
        foreach (var block in War.BlockStates.Values)
            BlockPanel.UpdateWorldWarSceneBlock(block);
        works.Update([.. War.BuildingStates.Keys]);
        yield return Wait.Frame;
        own.Update();
        Paint.Changed();
        CameraController.MainCamera.Enabled = true;
        yield return Wait.Frame;

        // In a real siege, tell the server that the field is loaded. After the reply, request the full status of the siege, because the siege may
        // have changed during loading. The status is needed even if the reply is an error.
        if (!WorldData.Instance.FakeWorldWar)
        {
            MenuHelper.ShowWaiting();
            var request = new NetMsg.CSLoadMiniWorldWarFin { WorldWarId = War.WorldWarId };
            NetManager.Instance.send(Const.Server.BattleServer, NetRpc.Create(MessageId.CSLoadMiniWorldWarFin, request, static (NetMessage _) =>
            {
                MenuHelper.HideWaiting();
                WorldData.Instance.ReqAllWorldWarStatus();
            }));
        }

        IsLoadingDone = true;
        yield return Wait.Until(static () => !LevelLoader.IsLoadingLevel);

        // Show the player where the two sides meet. In the tutorial, the tutorial moves the camera instead.
        if (!WorldData.Instance.FakeWorldWar && FirstLook.Find() is { } front)
            CameraController.FocusOnPositionByTween(front);
    }

    /// <summary>
    /// Shows the changes of a status update on the field. Does nothing while the field is loading, because loading uses the latest data.
    /// </summary>
    private void OnWorldWarSceneUpdate()
    {
        if (!IsLoadingDone)
            return;
        Garrisons.UpdateMoveForces(ownMarches, isPlayer: true);
        Garrisons.UpdateMoveForces(enemyMarches, isPlayer: false);
        UpdateWorldWarBlocks();
        works.Update(changedBuildings);
        own.UpdateAttackInfos(attacks);
        own.UpdateMyForceAgents(changedAgents);
        FollowOrderedRoute();
        effects.UpdateBlockEffects();
        if (changedBlocks.Count + changedBuildings.Count > 0)
            Paint.Changed();

        if (War is { IsEnd: false, NpcAppearInfos.Count: > 0 } && !Menus.isPageShowed(Const.Menu.PAGE_MINI_WORLD_WAR_NPC_APPEAR))
            Door.Open(Const.Menu.PAGE_MINI_WORLD_WAR_NPC_APPEAR);
        if (War.NpcDialogs.Count > 0)
        {
            talks.BeginNext(this);
            return;
        }

        Guiding.Tell(Const.TutorialGuide.WORLD_WAR, Const.TutorialGuide.EVENT_WORLD_WAR_DIALOG_END);
        talks.GoOn();
    }

    private void UpdateWorldWarBlocks()
    {
        foreach (var id in changedBlocks)
        {
            BlockPanel.UpdateWorldWarSceneBlock(War.BlockStates[id]);
            Garrisons.UpdateBlockForce(id);
            if (id == SelectedBlock?.BlockId)
                RefreshSelectBlockState();
        }
    }
}
