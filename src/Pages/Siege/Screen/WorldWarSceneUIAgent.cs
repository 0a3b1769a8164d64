using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Siege;

/// <summary>
/// The panel at the edge of the screen for one of the player's forces. It shows the force's strength and what the force is doing. Its buttons revive
/// the force or refill its soldiers and provisions.
/// </summary>
public sealed class WorldWarSceneUIAgent : PagePart
{
    private const int REVIVE_COST = 50;
    private const int MAX_REVIVE_COST = 200;
    private const string QuietRebirth = PAGE_WORLD_WAR_SCENE + "_Set";

    /// <summary>
    /// If soldiers or provisions fall below this fraction of their maximum, a button to refill them appears. Mini wars and the tutorial's siege don't
    /// have these buttons.
    /// </summary>
    private const float Low = 0.3f;

    /// <summary>In each frame, the bar of soldiers moves by this fraction of the remaining distance to its new value.</summary>
    private const float BarPace = 0.05f;

    private const float SecondsOfFight = 3;
    private const float SecondsOfOutcome = 1.5f;
    private const float SecondsOfSlide = 0.2f;

    private static readonly Vector3 drawerWay = new(300, 0, 0);
    private static readonly Vector2 pinSize = new(80, 110);

    public Image TeamIcon;
    public Sprite TeamSoldierType;
    public Label TeamIndex;
    public Label AttackLabel;
    public Label MoraleLabel;
    public Label ProvisionsLabel;
    public Label SoldiersLabel;
    public Label BirthTimeLabel;
    public ProgressBar SoldiersPro;
    public ProgressBar SoldiersProShow;
    public ProgressBar ProvisionsPro;
    public Node Selected;
    public Button ReviveBtn;
    public Button ProvisionsBtn;
    public Button SoldiersBtn;
    public Widget DetailInfo;

    /// <summary>The pin that marks the chosen destination on the map. The panel with the team's details must not cover this pin.</summary>
    public Node TargetSymbol;

    /// <summary>Parent of the elements that move aside when the panel with the team's details slides open.</summary>
    public Node Beside;

    public Node BuffPanel;
    public Node DefenceSfx;
    public Node BattleSfx;
    public Node RebirthSfx;
    public Node DeathSfx;
    public Node MoveSfx;
    public Node ProvisionsSfx;
    public Node SoldiersSfx;
    public Node WinSfx;
    public Node DefeatSfx;
    public Node HurtSfx;
    public Node HungerSfx;

    private WorldWarSceneMyForce? force;
    private Node? mShowEffect;
    private bool mIsInBattle;

    /// <summary>Whether the current fight has begun while an earlier one was still shown.</summary>
    private bool isMelee;

    private bool mIsDetailShow;
    private int foodMax;
    private Vector3 detailPos;

    public int Uid => force?.UID ?? 0;

    public int TeamPos => (int)(force?.LegionIdOrTeamPos ?? 0);

    private bool IsPinBelowDrawer => TargetSymbol.Active
        && Rect.Around(Node.ToWorld(detailPos).AsVector2(), DetailInfo.Size + pinSize).Contains(TargetSymbol.World.Translation.AsVector2());

    /// <summary>
    /// Whether the panel shows a fight but not yet its outcome. Always false if the force has been destroyed, because the panel shows a destroyed force
    /// at once.
    /// </summary>
    private bool IsFighting => mIsInBattle && !WinSfx.Active && !DefeatSfx.Active && force is { IsBeaten: false };

    /// <summary>
    /// Whether the panel must still hide the result of a fight. In a melee one fight follows another, and the player must see the losses at once to be
    /// able to withdraw the force.
    /// </summary>
    private bool IsResultHidden => IsFighting && !isMelee;

    public void InitUI(WorldWarSceneMyForce shown)
    {
        if (mIsInBattle)
            EndBattle();
        if (HasField)
            Field.GetMyForceByUid(Uid)?.ShownStrength = null;
        force = shown;
        foodMax = shown.FoodMax;
        shown.ShowLeader(TeamIcon);
        TeamIndex.Text = shown.TeamName;
        TeamSoldierType.SpriteName = Const.GetSoldierTypeName(shown.AgentSoldierType);
        SoldiersPro.Value = SoldiersProShow.Value = shown.Strength;
        UpdateUI();
    }

    protected override void OnWake()
    {
        detailPos = DetailInfo.Node.LocalPosition;
        ReviveBtn.Click.Set(OnClickReviveBtn);
        ProvisionsBtn.Click.Set(() => Refill(WorldWarSceneRecoverType.RECOVER_PROVISIONS));
        SoldiersBtn.Click.Set(() => Refill(WorldWarSceneRecoverType.RECOVER_SOLDIERS));
    }

    protected override void Follow(Following on)
    {
        on.Hear<Const.WorldWarSceneAgentData>(Const.UIEvents.EVENT_WORLD_WAR_SCENE_AGENT_WIN, fight => BeginBattle(fight.Uid, WinSfx));
        on.Hear<Const.WorldWarSceneAgentData>(Const.UIEvents.EVENT_WORLD_WAR_SCENE_AGENT_DEFEATED, fight => BeginBattle(fight.Uid, DefeatSfx));
    }

    protected override void OnUpdate() => UpdateUI();

    private void UpdateUI()
    {
        if (force == null || !HasField || Field.GetMyForceByUid(Uid) is not { } figures)
            return;
        var isBeaten = force.IsBeaten;
        var mayRefill = !IsMiniWar && !isBeaten && !WorldData.Instance.FakeWorldWar;
        Selected.Active = SelectedForce == force;
        BuffPanel.Active = figures.IsBuff;
        TeamIcon.Gray = isBeaten;
        ProvisionsBtn.Node.Active = mayRefill && force.Food < Low * foodMax;
        SoldiersBtn.Node.Active = mayRefill && force.Health < Low * force.HealthMax;
        BirthTimeLabel.Node.Active = isBeaten && !mIsInBattle;
        ReviveBtn.Node.Active = BirthTimeLabel.Node.Active && !IsMiniWar;
        if (isBeaten)
            ShowBirthTime(force.BirthTime);

        // The drawer shows the force's attack, morale and provisions. Keep the drawer closed in the tutorial, where the attack would always be 0.
        SlideDrawer(Selected.Active && !WorldData.Instance.FakeWorldWar && !IsPinBelowDrawer && (mIsDetailShow || !ReviveBtn.Node.Active));

        ShowState(StateOf(force, figures));
        HurtSfx.Active = !isBeaten && BattleSfx.Active;
        HungerSfx.Active = !isBeaten && force.Provisions == 0 && !BattleSfx.Active;
        if (!IsResultHidden)
            ShowWorth(force);
        SoldiersPro.Value = float.Lerp(SoldiersPro.Value, SoldiersProShow.Value, BarPace);
        SoldiersLabel.SetSoldiers(SoldiersPro.Value, force.HealthMax);
        figures.ShownStrength = SoldiersPro.Value;
        ProvisionsPro.Value = Share(force.Food, foodMax);
        ProvisionsLabel.SetPair(force.Food, foodMax);
    }

    /// <summary>
    /// Shows the force's attack, morale and strength. Don't call this while <see cref="IsResultHidden"/> is true, because the values would reveal the
    /// result of the fight.
    /// </summary>
    private void ShowWorth(WorldWarSceneMyForce record)
    {
        AttackLabel.SetNumber(record.Attack);
        MoraleLabel.SetNumber(record.Morale);
        SoldiersProShow.Value = record.Strength;
    }

    private Node StateOf(WorldWarSceneMyForce record, WorldWarSceneForce figures)
    {
        if (IsFighting)
            return BattleSfx;
        if (record.IsBeaten && record.Regrouped > 0)
            return RebirthSfx;
        if (record.IsBeaten)
            return DeathSfx;
        if (figures.IsAttacking)
            return BattleSfx;
        if (figures.IsRecoverSoldier)
            return SoldiersSfx;
        if (figures.IsRecoverFood)
            return ProvisionsSfx;
        if (record.ForceState == WorldWarSceneForceState.STATE_DEFENCE && !figures.IsMoving)
            return DefenceSfx;
        return MoveSfx;
    }

    private void ShowState(Node state)
    {
        if (state == mShowEffect)
            return;
        mShowEffect?.Active = false;
        mShowEffect = state;
        state.Active = true;
    }

    private void ShowBirthTime(int seconds)
    {
        Span<char> text = stackalloc char["00:00".Length];
        TimeSpan.FromSeconds(seconds).TryFormat(text, out _, @"mm\:ss");
        BirthTimeLabel.SetText(text);
    }

    private void SlideDrawer(bool isOut)
    {
        if (isOut == mIsDetailShow)
            return;
        mIsDetailShow = isOut;
        DetailInfo.Node.Active = true;
        var (from, to) = isOut ? (0f, 1f) : (1f, 0f);
        MenuHelper.AddTweenAlpha(DetailInfo.Node, SecondsOfSlide, from, to);
        MenuHelper.AddTweenPostion(DetailInfo.Node, SecondsOfSlide, detailPos - drawerWay * to, detailPos - drawerWay * from);
        MenuHelper.AddTweenPostion(Beside, SecondsOfSlide, drawerWay * from, drawerWay * to);
    }

    /// <summary>Shows a fight and then its result. A new fight restarts the animation.</summary>
    private void BeginBattle(int uid, Node outcome)
    {
        if (uid != Uid)
            return;
        isMelee = mIsInBattle;
        SetInBattle(true);
        StartTask(Present());

        IEnumerator<Wait> Present()
        {
            yield return Wait.Seconds(SecondsOfFight);
            outcome.Active = true;
            yield return Wait.Seconds(SecondsOfOutcome);
            EndBattle();
        }
    }

    private void EndBattle() => SetInBattle(false);

    private void SetInBattle(bool isInBattle)
    {
        StopTasks();
        mIsInBattle = isInBattle;
        WinSfx.Active = false;
        DefeatSfx.Active = false;
        Menus.sendEvent(Const.UIEvents.EVENT_WORLD_WAR_SCENE_AGENT_BATTLE_STATE_CHANGE, new Const.WorldWarSceneAgentData(Uid, isInBattle));
    }

    private void Refill(WorldWarSceneRecoverType kind)
    {
        Select(Uid);
        WorldWarSceneRecoverUI.Open(kind);
    }

    private void OnClickReviveBtn()
    {
        var uid = Uid;
        var price = Math.Min(MAX_REVIVE_COST, force!.TotalDead * REVIVE_COST);
        if (War.MyGold < price)
        {
            Tip.Say("LOC_UI_WORLDWARSCENERECOVERPAGE_GOLD_NOT_ENOUGH");
        }
        else if (Preferences.GetInt(QuietRebirth) == 1)
        {
            Buy(isWanted: true);
        }
        else
        {
            var title = Util._T("LOC_UI_WORLDWARUIAGENT_TIP_3");
            var question = Util.Fill("LOC_UI_WORLDWARUIAGENT_TIP_2", price, War.MyGold);
            Menus.showPage(PAGE_SELECT_CONFIRM_BOX, new MenuHelper.SelectConfirmBoxDataWrapper(title, question, PAGE_WORLD_WAR_SCENE, Buy));
        }

        void Buy(bool isWanted)
        {
            var request = new NetMsg.CSBattleAgentBirthNow { WorldWarId = War.WorldWarId, AgentId = (uint)uid };
            if (isWanted)
                this.Ask(ToBattle(MessageId.CSBattleAgentBirthNow, request), static () => Tip.Say("LOC_UI_WORLDWARUIAGENT_TIP_1"));
        }
    }
}
