using Hufu.Game.Net;

namespace Hufu.Pages.Siege;

/// <summary>
/// Shows what the player can do on a block: give orders to their force there, or call forces from other blocks. The page's data is the block's id.
/// </summary>
public sealed class WorldWarSceneBlockOperationUI : OrdersPage
{
    private const string NoForces = "LOC_UI_WORLD_WAR_SCENE_NOT_TEAM_TIP";
    private const float ButtonStep = 120;
    private const float CardStep = 130;
    private const float ConveneMargin = 154;
    private const float LeastConveneWidth = 560;
    private const double SecondsBetweenSigns = 5;

    /// <summary>Distance between the block and the page above it.</summary>
    private const float Lift = 100;

    /// <summary>
    /// Size of the area with information about the block, and the area's usual offset from the block. The next two fields contain the size and offset
    /// of other parts of the page: <see cref="belowBlock"/> for the area with the orders, and <see cref="conveneRoom"/> for the list of forces on
    /// other blocks.
    /// </summary>
    private static readonly (Vector2 Size, Vector2 Way) besideBlock = (new(380, 310), new(525, 0));
    private static readonly (Vector2 Size, Vector2 Way) belowBlock = (new(660, 330), new(0, -195));
    private static readonly (Vector2 Size, Vector2 Way) conveneRoom = (new(804, 300), new(0, -220));

    public Button TeamBtn;
    public Button ConveneBtn;
    public Button ConveneAllBtn;
    public Button SignBtn;
    public Button AttackBtn;
    public Button ProvisionsBtn;
    public Button SoldiersBtn;

    /// <summary>Turns the selected force into a supply cart, or back into a normal force.</summary>
    public Button CartBtn;
    public Button MoveBtn;
    public Button StopBtn;
    public SiegeBuildingInfo BuildingInfo;
    public SiegeTeamCard[] Teams;
    public SiegeTeamCard[] ConveeTeams;
    public Node OperationRoot;
    public Node Told;
    public Node Orders;
    public Sprite BtnRoot;
    public Node ConveePanel;
    public Sprite CoveeTeamBg;
    public FieldGround ConveeColliderObject;
    public Node DrawTip;
    public Label Counsel;
    public AdviserStrip TeamAgentUI;

    private readonly List<Button> offered = [];
    private int mBlockId;
    private double nextSign;

    /// <summary>The selected force if it is on this block; otherwise null.</summary>
    private WorldWarSceneMyForce? Here => SelectedForce is { } force && force.CurrentBlock == mBlockId ? force : null;

    private bool IsOwnBarn => War.GetBuildingState(mBlockId) is { BuildingType: WorldWarSceneBuildingType.BARN } barn && barn.Occupied == MySide;

    private bool IsAnyElsewhere => War.MyForces.Values.Any(force => force.CurrentBlock != mBlockId);

    /// <summary>
    /// Whether the player is drawing a route, or is asked to confirm it. During this time, the buttons for orders are hidden so that they don't cover
    /// the route.
    /// </summary>
    private static bool IsRouting => Field is { IsPainting: true, Path.Count: > 0 } || Menus.isPageShowed(Const.Menu.PAGE_WORLD_WAR_SCENE_COUNT_DOWN);

    protected override void _init_()
    {
        base._init_();
        ConveeColliderObject.Tapped = Leave;
        TeamBtn.Click.Set(OnClickListButton);
        ConveneBtn.Click.Set(OnClickConveeTeamBtn);
        SignBtn.Click.Set(OnClickConveeBtn);
        Command(AttackBtn, OnClickAttackBtn);
        Command(ConveneAllBtn, OnClickGotoButton);
        Command(MoveBtn, OnClickMoveBtn);
        Command(StopBtn, static () => Field.StopSelectedForce());
        Command(SoldiersBtn, static () => WorldWarSceneRecoverUI.Open(WorldWarSceneRecoverType.RECOVER_SOLDIERS));
        Command(CartBtn, OnClickCartBtn);
        Command(ProvisionsBtn, static () => WorldWarSceneRecoverUI.Open(WorldWarSceneRecoverType.RECOVER_PROVISIONS));
        foreach (var card in Teams)
            Events.Of(card.Node).Click.Set(() => Select(card.Force!.UID));
        foreach (var card in ConveeTeams)
            Command(card, () => OnClickConveeTeam(card.Force!));

        void Command(Component button, Action order) => Events.Of(button.Node).Click.Set(() => Advisers.CheckIsAgent(this, order));
    }

    protected override void Follow(Following on)
    {
        base.Follow(on);
        on.Hear<Const.WorldWarSceneAgentSelectData>(Const.UIEvents.EVENT_WORLD_WAR_SCENE_AGENT_SELECT, choice =>
        {
            if (choice.IsSelect && SelectedForce is { } force)
                TurnTo(force.CurrentBlock);
        });
        TurnTo((int)InitialData!);
        PopUp(() => this.TellGuide(Guide.EVENT_WORLD_WAR_BLOCK_OPERATION_UI_SHOW_END));
    }

    protected override void _showEnd() => this.ShowGuide(Guide.DATA_WORLD_WAR_BLOCK_OPERATION_UI_MOVE_BTN, MoveBtn);

    protected override void Leave()
    {
        Field.UnSelectMyForce();
        Field.UnSelectBlock();
        Close();
    }

    protected override void SetInfoPosition()
    {
        OperationRoot.Active = !ConveePanel.Active && !IsRouting;
        if ((Field.MySelectedForce?.Flag.Position ?? Map.GetBlockById(mBlockId)?.Position) is not { } anchor)
            return;
        InfoRoot.StandOver(anchor, Lift);
        Place(Told, besideBlock);
        Place(Orders, belowBlock);
        Place(ConveePanel, conveneRoom);
    }

    /// <summary>Updates the page. If a force is selected, the page changes to the force's current block, because the force may have moved.</summary>
    protected override void UpdateUI()
    {
        mBlockId = SelectedForce?.CurrentBlock ?? mBlockId;
        if (Here is { IsBeaten: false } && !IsRouting)
            Field.PrepareAgentMoveDrawLine();
        InitBtnInfo();
        BuildingInfo.InitBuildingInfo(mBlockId);
        Deal(Teams, isHere: true);
        if (ConveePanel.Active)
            InitConveeTeamInfo();
    }

    private void OnClickMoveBtn()
    {
        if (SelectedForce != null)
            this.TellGuide(Guide.EVENT_CLICK_WORLD_WAR_BLOCK_OPERATION_UI_MOVE_BTN);
        PickTarget();
    }

    /// <summary>Loads or unloads a cart. The change appears with the next status from the server.</summary>
    private static void OnClickCartBtn()
    {
        if (SelectedForce is { IsCart: true } cart)
            NetHelper.reqWorldWarCartUnload(War.WorldWarId, cart.UID);
        else if (SelectedForce is { } force)
            NetHelper.reqWorldWarCartLoad(War.WorldWarId, force.UID);
    }

    /// <summary>Places an element in a centered row.</summary>
    /// <param name="place">Distance from the middle of the row, as a number of steps. Negative to the left.</param>
    /// <param name="step">Distance between two neighboring elements.</param>
    private static void LineUp(Node thing, float place, float step) => thing.LocalPosition = thing.LocalPosition with { X = place * step };

    /// <summary>
    /// Places a part of the page next to the selected block, without covering the panels at the edges of the screen. If there isn't enough room on
    /// the usual side of the block, the part appears on the opposite side.
    /// </summary>
    /// <param name="wanted">Size of the part, and its usual offset from the block.</param>
    private void Place(Node piece, (Vector2 Size, Vector2 Way) wanted)
    {
        var hook = InfoRoot.LocalPosition.AsVector2();
        var block = hook - new Vector2(0, Lift);
        var place = Inside(block + wanted.Way);
        var across = Inside(block - wanted.Way);
        if (Vector2.Distance(across, block) > Vector2.Distance(place, block) + 1)
            place = across;
        piece.LocalPosition = new Vector3(place - hook, 0);

        Vector2 Inside(Vector2 point)
        {
            const float leftPanels = 320, lowerPanels = 150, upperPanels = 180;
            var edge = (new Vector2(Screen.Width, Screen.Height) - wanted.Size) / 2;
            return Vector2.Clamp(point, new Vector2(leftPanels, lowerPanels) - edge, edge - new Vector2(0, upperPanels));
        }
    }

    private void TurnTo(int block)
    {
        mBlockId = block;
        ConveePanel.Active = false;
        ConveeColliderObject.Node.Active = false;
        UpdateUI();
        TeamAgentUI.CheckTeamAgentUI();
    }

    /// <summary>
    /// Shows the buttons for the actions that are possible at the moment. In the tutorial's siege, the player's force can only march and stop,
    /// because all other actions need a server.
    /// </summary>
    private void InitBtnInfo()
    {
        var here = Here;
        var hasServer = !WorldData.Instance.FakeWorldWar;
        offered.Clear();
        Offer(ProvisionsBtn, here != null && !IsMiniWar && hasServer);
        Offer(SoldiersBtn, here != null && !IsMiniWar && hasServer);
        Offer(CartBtn, here is { IsBeaten: false } && !IsMiniWar && hasServer && (here.IsCart || IsOwnBarn));
        Offer(MoveBtn, here?.ForceState == WorldWarSceneForceState.STATE_DEFENCE);
        Offer(StopBtn, here?.ForceState == WorldWarSceneForceState.STATE_MOVE);
        Offer(ConveneBtn, here == null && hasServer);
        Offer(AttackBtn, (here != null || HasEnemies(mBlockId)) && hasServer);
        for (var place = 0; place < offered.Count; place++)
            LineUp(offered[place].Node, place - (offered.Count - 1) / 2f, ButtonStep);
        BtnRoot.Enabled = offered.Count > 0;
        BtnRoot.Width = ButtonStep * (offered.Count + 0.5f);
        TeamBtn.Node.Active = hasServer;
        DrawTip.Active = here is { IsBeaten: false };
        if (here != null)
            Counsel.Text = CounselFor(here);
        CartBtn.Text = Util._T(here is { IsCart: true } ? "LOC_UI_SIEGE_CART_UNLOAD" : "LOC_UI_SIEGE_CART_LOAD");
        SetButtonState(CartBtn, here is { CartWaitTime: 0 });
        SetButtonState(ConveneBtn, IsAnyElsewhere);
        SetButtonState(AttackBtn, here != null ? here is { IsBeaten: false, HasEnemyBeside: true } : War.MyForces.Count > 0);

        void Offer(Button button, bool isOffered)
        {
            if (button.Node.Active = isOffered)
                offered.Add(button);
        }
    }

    /// <summary>
    /// Returns a hint about what the force is doing or could do next. In mini wars and in the tutorial, the hint is always the same: it explains how
    /// to draw a route.
    /// </summary>
    private string CounselFor(WorldWarSceneMyForce force)
    {
        if (IsMiniWar || WorldData.Instance.FakeWorldWar)
            return Util._T("LOC_UI_SIEGE_DRAW_TIP");
        if (force.HasEnemyBeside)
            return Util._T("LOC_UI_SIEGE_COUNSEL_ENEMY");
        if (Field.GetMyForceByUid(force.UID) is { IsAttacking: true })
            return Util._T("LOC_UI_SIEGE_COUNSEL_BREAK");
        if (force.ForceState == WorldWarSceneForceState.STATE_MOVE)
            return Util._T("LOC_UI_SIEGE_COUNSEL_MARCH");
        if (War.GetBuildingState(mBlockId) is { IsPrize: true } prize && prize.Occupied == MySide)
            return Util.Fill("LOC_UI_SIEGE_COUNSEL_HELD", Util.GetBuildingName(prize.BuildingType));
        var isCityGuarded = War.BuildingStates.Values.Any(static building =>
            building is { BuildingType: WorldWarSceneBuildingType.TOWER, Occupied: WorldWarSceneForceType.FORCE_2, IsDestroyed: false });
        if (War.IsAttackForce)
            return Util._T(isCityGuarded ? "LOC_UI_SIEGE_COUNSEL_ATTACK" : "LOC_UI_SIEGE_COUNSEL_STORM");
        return Util._T(isCityGuarded ? "LOC_UI_SIEGE_COUNSEL_DEFEND" : "LOC_UI_SIEGE_COUNSEL_LAST");
    }

    /// <summary>Shows one card for each of the player's forces, and returns their number.</summary>
    /// <param name="isHere">True for the forces on this block, false for those on all other blocks.</param>
    private int Deal(SiegeTeamCard[] cards, bool isHere)
    {
        var forces = OwnTroops.Where(force => force.CurrentBlock == mBlockId == isHere).Take(cards.Length).ToList();
        var last = forces.Count - 1;
        foreach (var (place, card) in cards.Index())
        {
            if (!(card.Node.Active = place < forces.Count))
                continue;
            var force = forces[place];
            card.SetTeamInfo(force, IsInBattle(force), isSpent: !isHere && force.Path.LastOrDefault() == mBlockId);
            LineUp(card.Node, place - last / 2f, CardStep);
            if (isHere)
                card.Mark(force == SelectedForce);
        }

        return forces.Count;
    }

    private void InitConveeTeamInfo()
    {
        ConveePanel.Active = true;
        ConveeColliderObject.Node.Active = true;
        var count = Deal(ConveeTeams, isHere: false);
        CoveeTeamBg.Width = Math.Max(CardStep * count + ConveneMargin, LeastConveneWidth);
        if (count == 0)
            Leave();
    }

    private void OnClickAttackBtn()
    {
        if (Here is { IsBeaten: true })
            Box(Regrouping);
        else if (Here is { } force)
            PickEnemy(force);
        else if (War.MyForces.Count == 0)
            Tip.Say(NoForces);
        else if (HasEnemies(mBlockId))
            OnClickListButton();
        else
            Tip.Say("LOC_UI_WORLD_WAR_SCENE_ATTACL_NO_TROOP");
    }

    private void OnClickListButton()
    {
        if (War.GetBlockState(mBlockId) is not { TeamNumber: > 0 })
        {
            Tip.Say("LOC_UI_WORLD_WAR_SCENE_BLOCK_NOT_TEAM_TIP");
            return;
        }

        Field.UnSelectMyForce();
        OpenBlockInfo(mBlockId, WorldWarSceneBlockInfoUI.NoAttacker);
    }

    private void OnClickConveeTeamBtn()
    {
        if (IsAnyElsewhere)
            InitConveeTeamInfo();
        else
            Tip.Say(War.MyForces.Count == 0 ? NoForces : "LOC_WORLD_WAR_CONVEE_TIP");
    }

    /// <summary>
    /// Orders all of the player's forces that can reach this block to march there. If none can, tells the player why the first of them can't.
    /// </summary>
    private void OnClickGotoButton()
    {
        var elsewhere = OwnTroops.Where(force => force.CurrentBlock != mBlockId).ToList();
        var able = elsewhere.FindAll(force => WhyNotHere(force) == null);
        if (able.Count == 0 && elsewhere is [var first, ..] && Tip.Refuses(WhyNotHere(first)))
            return;
        able.ForEach(AgentMoveToBlock);
        Leave();
    }

    private void OnClickConveeTeam(WorldWarSceneMyForce force)
    {
        if (Tip.Refuses(WhyNotHere(force)))
            return;
        AgentMoveToBlock(force);
        Leave();
    }

    private string? WhyNotHere(WorldWarSceneMyForce force) => WhyNotMarch(force) ?? (RouteOf(force).Count > 0 ? null : "LOC_ERROR_CODE_InvalidBlock");

    /// <summary>Returns the route of a force to this block; empty if there is none.</summary>
    private List<int> RouteOf(WorldWarSceneMyForce force)
    {
        var canStand = Map.GetBlockById(mBlockId) is { } block && Util.CanWalkOn(force.AgentSoldierType, block.TerrainType, WorldWarSceneBuildingType.NONE);
        return canStand ? Field.PathFinder.GeneratePath(Map, force.CurrentBlock, mBlockId, force.AgentSoldierType) : [];
    }

    private void AgentMoveToBlock(WorldWarSceneMyForce force) => NetHelper.reqWorldWarMove(War.WorldWarId, force.UID, RouteOf(force));

    /// <summary>Places a sign that calls all players of the same side to this block.</summary>
    private void OnClickConveeBtn()
    {
        if (Time.RealNow < nextSign)
        {
            Tip.Say("LOC_UI_WORLD_WAR_SCENE_CONVENE_TIP");
            return;
        }

        this.Ask(ToBattle(MessageId.ReqWorldWarSign, new NetMsg.ReqWorldWarSign { WorldWarId = War.WorldWarId, BlockId = (uint)mBlockId }), () =>
        {
            nextSign = Time.RealNow + SecondsBetweenSigns;
            Leave();
        });
    }
}
