namespace Hufu.Pages.Siege;

/// <summary>The name and the soldiers of a force of the player's, with the loading of its cart and the wait for its next step.</summary>
public sealed class WorldWarSceneHealthBarMyForce : Component
{
    /// <summary>In units of the field, above the force's flag.</summary>
    private const float Height = 10;

    private const float StoreyHeight = 24;

    /// <summary>How far the bar of a cart that is loaded hangs down.</summary>
    private const float CartHeight = 14;

    private const int ShortestShownWait = 2;

    public Node Background;
    public Sprite SoldierType;
    public Label NameLabel;
    public Label HealthLabel;
    public ProgressBar HealthBar;
    public ProgressBar CartBar;
    public Label TimeLabel;

    private WorldWarSceneMyForce force;
    private int mLoadTime;
    private int storey;
    private WorldWarSceneHealthBarBuilding? ground;
    private bool isCrowded;

    /// <summary>Where several forces share a block, the faces on its marker tell of them. Only what loads a cart keeps its bar there, above the others.</summary>
    /// <param name="building">The bar of the building on their block, which lies below.</param>
    public void Stack(int place, int count, WorldWarSceneHealthBarBuilding? building)
    {
        storey = place;
        ground = building;
        isCrowded = count > 1;
        NameLabel.Node.Active = !isCrowded;
    }

    public void InitUI(WorldWarSceneMyForce state)
    {
        force = state;
        mLoadTime = state.Rule?.LoadTime ?? 0;
        SoldierType.SpriteName = Const.GetSoldierTypeName(state.AgentSoldierType);
    }

    protected override void OnLateUpdate()
    {
        var figures = HasField ? Field.GetMyForceByUid(force.UID) : null;
        var isNeeded = !isCrowded || force.CartWaitTime > 0;
        if (!(Background.Active = isNeeded && figures != null && Background.StandOver(figures.Flag.Position + Vector3.UnitY * Height, storey * StoreyHeight)))
            return;
        if (ground is { Background.Active: true })
            ground.Raise(Background, CartHeight + storey * StoreyHeight);
        NameLabel.Text = force.IsCart ? figures!.ForceCartName : figures!.ForceName;
        HealthBar.Value = figures.ShownStrength ?? force.Strength;
        HealthLabel.SetSoldiers(HealthBar.Value, force.HealthMax);
        if (CartBar.Node.Active = !figures.IsMoving && force.CartWaitTime > 0)
            CartBar.Value = Share(force.CartWaitTimeDigital, mLoadTime);
        if (TimeLabel.Node.Active = !figures.IsMoving && force.MoveCdTime >= ShortestShownWait)
            TimeLabel.SetClock(force.MoveCdTime);
    }
}
