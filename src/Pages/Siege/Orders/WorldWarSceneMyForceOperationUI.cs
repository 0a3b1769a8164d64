namespace Hufu.Pages.Siege;

/// <summary>Lets the player give orders to one of their forces. The page's argument is the force's id.</summary>
public sealed class WorldWarSceneMyForceOperationUI : OrdersPage
{
    public Button SoldiersButton;
    public Button ProvisionsButton;
    public Button SkillsButton;
    public Button StopButton;
    public Button MoveButton;
    public Button AttackBtn;
    public SiegeTeamCard Team;

    private WorldWarSceneMyForce? Force => War.GetMyForceByUid((int)InitialData!);

    protected override void _init_()
    {
        base._init_();
        SoldiersButton.Click.Set(static () => WorldWarSceneRecoverUI.Open(WorldWarSceneRecoverType.RECOVER_SOLDIERS));
        ProvisionsButton.Click.Set(static () => WorldWarSceneRecoverUI.Open(WorldWarSceneRecoverType.RECOVER_PROVISIONS));
        StopButton.Click.Set(static () => Field.StopSelectedForce());
        AttackBtn.Click.Set(() => PickEnemy(Force));
        MoveButton.Click.Set(() =>
        {
            // If the force can march, the player taps its target on the field next. This page would block that tap, so it closes first.
            if (SelectedForce is { CanMarch: true })
                Close();
            PickTarget();
        });
    }

    protected override void Follow(Following on)
    {
        base.Follow(on);
        UpdateUI();
        PopUp();
    }

    protected override void SetInfoPosition()
    {
        if (Field.MySelectedForce is { } figures)
            InfoRoot.StandOver(figures.Flag.Position);
    }

    protected override void UpdateUI()
    {
        var force = Force;
        StopButton.Node.Active = force?.ForceState == WorldWarSceneForceState.STATE_MOVE;
        MoveButton.Node.Active = force?.ForceState == WorldWarSceneForceState.STATE_DEFENCE;
        SetButtonState(AttackBtn, force is { HasEnemyBeside: true });
        if (Team.Node.Active = force != null)
            Team.SetTeamInfo(force!, IsInBattle(force!));
        if (force is { CanMarch: true })
            Field.PrepareAgentMoveDrawLine();
    }
}
