using Hufu.Game.Levels;

namespace Hufu.Pages.Siege;

/// <summary>
/// The main screen of a siege or mini war: both sides, the clock, the player's achievements and forces, and buttons to the other pages.
/// </summary>
public sealed class WorldWarSceneUI : MenuPanel
{
    private const double SecondsBetweenRefreshes = 0.5;
    private const float TargetLift = 20;
    private const string NoTeam = ".....";
    private const string CommandedKey = "Siege_TroopChosen";

    private static readonly Vector3[] aboveOrBelowTarget = [new(0, 80, 0), new(0, -45, 0)];
    private static readonly Vector2 targetNameSize = new(130, 30);

    private static readonly Vector3 outOfSight = new(2000, 0, 0);

    public Button VSButton;
    public Button RankBtn;
    public Button SwitchBtn;
    public Button LeaveBtn;
    public Button CartListBtn;
    public Node WarButtons;

    /// <summary>Shows the player's rank, score, kills and losses in the siege.</summary>
    public Node Deeds;

    public Node CountDownObject;
    public Node TargetSymbol;
    public SiegeSideInfo PlayerInfo;
    public SiegeSideInfo EnemyInfo;
    public Label CountDownLabel;
    public Label TargetTeamIndex;
    public Label TimeLabel;
    public Label KillLabel;
    public Label DeathLabel;
    public Label RankLabel;
    public Label ScoreLabel;
    public WorldWarSceneUIBattleReport Report;
    public WorldWarSceneUIAgent[] MyAgents;

    /// <summary>
    /// A hint that tells new players to select a troop. If the player has no troops in the siege, the hint says why they can only watch.
    /// </summary>
    public Node Tip;

    public Label TipLabel;

    private WorldWarSceneBlock? mTargetSymbolBlock;

    /// <summary>Number of the player's forces when the panels in <see cref="MyAgents"/> were last assigned.</summary>
    private int knownForces;

    public override float NewsHeight => -230;

    public WorldWarSceneUIAgent? GetAgent(int uid) => Array.Find(MyAgents, panel => panel.Node.Active && panel.Uid == uid);

    protected override void _init_()
    {
        Door.To(RankBtn, Const.Menu.PAGE_WORLD_WAR_RANK, static () => Menus.showPage(Const.Menu.PAGE_WORLD_WAR_RANK, War.WorldWarId));
        Door.Lead(VSButton, Const.Menu.PAGE_WORLD_WAR_SCENE_VS);
        Door.Lead(CartListBtn, Const.Menu.PAGE_WORLD_WAR_SCENE_CART_LIST);
        LeaveBtn.Click.Set(OnClickReturnButton);
        SwitchBtn.Click.Set(static () => Field.CameraController.Tween());
        Events.Of(TargetSymbol).Click.Set(static () => Field.StartMoveSelectedForce());
        foreach (var panel in MyAgents)
            Events.Of(panel.Node).Click.Set(() => OnClickAgent(panel));
    }

    /// <summary>Prepares the screen. The siege in the tutorial runs without a battle server, so everything that needs one is hidden there.</summary>
    protected override void _prepare_()
    {
        // Load the result page now: the award arrives right after the end of the siege, and that page must receive it.
        Menus.preloadPage(IsMiniWar ? Const.Menu.PAGE_MINI_WORLD_WAR_WIN : Const.Menu.PAGE_WORLD_WAR_SCENE_RESULT);
        GlobalUIHolder.Instance?.Node.Position = outOfSight;
        CountDownObject.Active = TargetSymbol.Active = false;
        WarButtons.Active = !IsMiniWar && !WorldData.Instance.FakeWorldWar;
        Deeds.Active = !WorldData.Instance.FakeWorldWar;
        PlayerInfo.Init(War.IsAttackForce);
        EnemyInfo.Init(!War.IsAttackForce);
        knownForces = 0;
        foreach (var panel in MyAgents)
            panel.Node.Active = false;
        UpdateUI();

        // If the siege has ended while the field was loading, show its result now.
        LevelLoader.WhenLoaded(() =>
        {
            if (IsShowed && War.End is { } end)
                OnWorldWarEnd(end);
        });
    }

    protected override void Follow(Following on)
    {
        // If a force is selected, the back key only deselects it. Otherwise it asks whether to leave the siege.
        Menus.WaysBack.Add(GoBack);
        on.AtEnd(static () => Menus.WaysBack.Remove(GoBack));
        on.Every(SecondsBetweenRefreshes, UpdateUI);
        on.Hear(WorldData.Instance.OnWorldWarEnded, OnWorldWarEnd);
        on.Hear(Const.UIEvents.WORLD_WAR_SCENE_SHOW_TARGET, OnShowTarget);
        on.Handle(MessageId.ReqWorldWarCartLoad, static reply => Util.CheckError(reply));
        on.Handle(MessageId.ReqWorldWarCartUnload, static reply => Util.CheckError(reply));
    }

    protected override void _showEnd()
    {
        Guiding.Show(Const.Menu.PAGE_WORLD_WAR_SCENE, Guide.DATA_WORLD_WAR_SCENE_AGENT, MyAgents[0]);
        Guiding.Show(Const.Menu.PAGE_WORLD_WAR_SCENE, Guide.DATA_WORLD_WAR_SCENE_RETURN_BUTTON, LeaveBtn);
        Guiding.Show(Const.Menu.PAGE_WORLD_WAR_SCENE, Guide.DATA_WORLD_WAR_FORCES_BUTTON, PlayerInfo.Figures);
    }

    protected override void _submit_() => GlobalUIHolder.Instance?.Node.Position = Vector3.Zero;

    protected override void OnLateUpdate()
    {
        if (!IsShowed || !HasField)
            return;
        if (knownForces != War.MyForces.Count)
            InitUIAgents();
        ShowTip();
        if (mTargetSymbolBlock == null)
            return;
        TargetSymbol.StandOver(mTargetSymbolBlock.Position, TargetLift);
        TargetTeamIndex.Node.StandClear(targetNameSize, Vector3.Zero, aboveOrBelowTarget);
    }

    private static void OnWorldWarEnd(NetMsg.WorldWarEnd end)
    {
        if (end.WorldWarId != War.WorldWarId)
            return;
        Time.Scale = 1;

        // Close message boxes that ask the player something. The siege is over, so the answers no longer matter.
        Menus.hidePage(Const.Menu.PAGE_MESSAGEBOX_CONFIRM);
        Menus.hidePage(Const.Menu.PAGE_SELECT_CONFIRM_BOX);
        var miniPage = end.Result == NetMsg.WorldWarResult.Force1Win ? Const.Menu.PAGE_MINI_WORLD_WAR_WIN : Const.Menu.PAGE_MINI_WORLD_WAR_LOSE;
        if (IsMiniWar)
            Menus.showPage(miniPage, new MenuHelper.MiniWorldWarResultWrapper((int)end.StarFlag, War.CopyId));
        else
            Menus.showPage(Const.Menu.PAGE_WORLD_WAR_SCENE_RESULT, end);
    }

    private static string WhyWatching() => Util.ArrivalAtWar("LOC_UI_SIEGE_TIP_AWAIT", War.WorldWarId) ?? Util._T("LOC_UI_SIEGE_TIP_WATCH");

    private static void OnClickAgent(WorldWarSceneUIAgent panel)
    {
        Guiding.Tell(Const.Menu.PAGE_WORLD_WAR_SCENE, Guide.EVENT_WORLD_WAR_SCENE_CLICK_AGENT_BUTTON);
        Select(panel.Uid);
    }

    private static void GoBack()
    {
        if (WorldWarSceneController.Instance is { MySelectedForce: not null } field)
            field.UnSelectMyForce();
        else
            OnClickReturnButton();
    }

    private static void OnClickReturnButton()
    {
        var isRealWar = !IsMiniWar && !WorldData.Instance.FakeWorldWar;
        MenuHelper.Confirm(Util._T(isRealWar ? "LOC_UI_WORLD_WAR_LEAVE_TIP_1" : "LOC_UI_WORLD_WAR_LEAVE_TIP_2"), static () =>
        {
            Guiding.Tell(Const.Menu.PAGE_WORLD_WAR_SCENE, Guide.EVENT_WORLD_WAR_SCENE_CLICK_RETURN_BUTTON, new Const.SubBuildingEnterArgs(enter: false));
            SiegeExit.Ask();
        });
    }

    private void InitUIAgents()
    {
        var forces = OwnTroops.ToArray();
        knownForces = forces.Length;
        foreach (var (place, panel) in MyAgents.Index())
        {
            if (panel.Node.Active = place < forces.Length)
                panel.InitUI(forces[place]);
        }

        WriteTip();
    }

    private void ShowTip()
    {
        var isWatching = War.MyForces.Count == 0;
        var isNew = Preferences.GetInt(CommandedKey) == 0;
        if (isNew && SelectedForce != null)
            Preferences.Set(CommandedKey, 1);
        Tip.Active = (isWatching || isNew) && War.End == null
            && !WorldData.Instance.FakeWorldWar && !Menus.isPageShowed(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION);
    }

    /// <summary>Updates the tip. It can contain a countdown in seconds, so it is updated regularly but not in every frame.</summary>
    private void WriteTip() => TipLabel.Text = War.MyForces.Count == 0 ? WhyWatching() : Util._T("LOC_UI_SIEGE_TIP_CHOOSE");

    private void UpdateUI()
    {
        RankLabel.SetNumber(War.MyRank);
        ScoreLabel.SetNumber(War.MyScore);
        KillLabel.SetNumber(War.MyKill);
        DeathLabel.SetNumber(War.MyDead);
        PlayerInfo.SetBattleInfo();
        EnemyInfo.SetBattleInfo();
        TimeLabel.SetClock(War.LeftTime);
        WriteTip();

        var toDuel = WorldData.Instance.WorldWarSceneVS.CdTime;
        CountDownObject.Active = toDuel > 0;
        TimeLabel.Node.Active = toDuel <= 0;
        if (toDuel > 0)
            CountDownLabel.Text = $"{Util._T("LOC_UI_FONT_10777")} {Util.ConvertToBigTime(toDuel)}";
    }

    private void OnShowTarget(EventArgs target)
    {
        mTargetSymbolBlock = (target as ShowTargetEventArgs)?.Block;
        TargetSymbol.Active = mTargetSymbolBlock != null;
        TargetTeamIndex.Text = SelectedForce?.TeamName ?? NoTeam;
    }
}
