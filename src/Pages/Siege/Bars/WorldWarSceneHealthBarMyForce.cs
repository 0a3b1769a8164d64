namespace Hufu.Pages.Siege;

/// <summary>
/// Shows the name and the soldiers of one of the player's forces, and the seconds until the force can move again. While the force is loading a supply
/// cart, a second bar shows the progress.
/// </summary>
public sealed class WorldWarSceneHealthBarMyForce : FieldBar
{
    private const float HeightAboveMarker = 10;
    private const int ShortestShownWait = 2;

    /// <summary>
    /// Places where the health bar can appear, relative to its normal place. If there is no room at the normal place, the bar moves to another one.
    /// All places are near the force, so that the player can see whose health the bar shows.
    /// </summary>
    private static readonly Vector2[] ways = [Vector2.Zero, new(0, 26), new(0, 52), new(0, 78), new(0, 104), new(0, -126), new(112, -70), new(-112, -70)];

    public Sprite SoldierType;
    public Label NameLabel;
    public Label HealthLabel;
    public ProgressBar HealthBar;
    public ProgressBar CartBar;
    public Label TimeLabel;

    private WorldWarSceneMyForce force;
    private int mLoadTime;
    private bool isCrowded;

    protected override Rank Importance => Rank.Bar;

    protected override int? BlockId => force.CurrentBlock;

    protected override Vector2[] Ways => ways;

    /// <summary>Where the bar is shown: above the marker of the block on which the force stands. Null if the bar is hidden.</summary>
    protected override Vector3? Anchor => Figures != null && (!isCrowded || force.CartWaitTime > 0)
        ? Field.BlockPanel.MarkerOf(force.CurrentBlock)?.Anchor + Vector3.UnitY * HeightAboveMarker
        : null;

    private WorldWarSceneForce? Figures => HasField ? Field.GetMyForceByUid(force.UID) : null;

    /// <summary>
    /// Shows the bar if the force is the player's only one on its block. Otherwise hides the bar, because the block's marker shows portraits of the
    /// player's forces instead. There is one exception: while a force is loading a supply cart, its bar stays visible, but without the force's name.
    /// </summary>
    /// <param name="isShared">Whether the player has several forces on the block.</param>
    public void Crowd(bool isShared)
    {
        isCrowded = isShared;
        NameLabel.Node.Active = !isShared;
    }

    public void InitUI(WorldWarSceneMyForce state)
    {
        force = state;
        mLoadTime = state.Rule?.LoadTime ?? 0;
        SoldierType.SpriteName = Const.GetSoldierTypeName(state.AgentSoldierType);
    }

    protected override Rect AreaIn(int seat)
    {
        const float left = -78;
        var right = TimeLabel.Node.Active ? 140 : 78;
        var bottom = CartBar.Node.Active ? -14 : 2;
        return new Rect(left, bottom, right - left, 50 - bottom);
    }

    protected override void OnLateUpdate()
    {
        if (Figures is not { } figures)
            return;
        NameLabel.Text = force.IsCart ? figures.ForceCartName : figures.ForceName;
        HealthBar.Value = figures.ShownStrength ?? force.Strength;
        HealthLabel.SetSoldiers(HealthBar.Value, force.HealthMax);
        if (CartBar.Node.Active = !figures.IsMoving && force.CartWaitTime > 0)
            CartBar.Value = Share(force.CartWaitTimeDigital, mLoadTime);
        if (TimeLabel.Node.Active = !figures.IsMoving && force.MoveCdTime >= ShortestShownWait)
            TimeLabel.SetClock(force.MoveCdTime);
    }
}
