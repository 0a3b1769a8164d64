namespace Hufu.Pages.Siege;

/// <summary>The name and the soldiers of a force of the player's, with the loading of its cart and the wait for its next step.</summary>
public sealed class WorldWarSceneHealthBarMyForce : FieldBar
{
    /// <summary>The heads of its soldiers, in units of the field above its block.</summary>
    private const float Height = 18;

    private const int ShortestShownWait = 2;

    /// <summary>Its seats: around the marker of its block, where it hides none of its soldiers, and only then above them.</summary>
    private const int Below = 0;
    private const int Right = 1;
    private const int Left = 2;
    private const int Above = 3;

    /// <summary>From the marker to a seat beside it.</summary>
    private const float Gap = 5;

    /// <summary>From the heads of its soldiers up. Farther away nobody would know whose it is.</summary>
    private static readonly Vector2[] ways = [Vector2.Zero, new(0, 26), new(0, 52), new(0, 78), new(0, 104)];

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

    protected override int Seats => Above + ways.Length;

    protected override int Home => Above;

    /// <summary>It stands with the marker of its block, and goes along with that.</summary>
    protected override Vector3? Anchor => Figures != null && (!isCrowded || force.CartWaitTime > 0) ? Marker?.Anchor + Vector3.UnitY * Height : null;

    private WorldWarSceneBlockInfo? Marker => Field.BlockPanel.MarkerOf(force.CurrentBlock);

    private WorldWarSceneForce? Figures => HasField ? Field.GetMyForceByUid(force.UID) : null;

    /// <summary>Where several forces share a block, the faces on its marker tell of them. Only what loads a cart keeps its bar there.</summary>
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

    protected override Vector2 WayTo(int seat)
    {
        if (seat >= Above || Marker is not { ShownArea: var marker })
            return ways[Math.Max(0, seat - Above)];
        var own = AreaIn(seat);
        var place = seat switch
        {
            Below => new Vector2(marker.Center.X, marker.Y - Gap - own.Top),
            Right => new Vector2(marker.Right + Gap - own.X, marker.Center.Y - own.Center.Y),
            _ => new Vector2(marker.X - Gap - own.Right, marker.Center.Y - own.Center.Y),
        };
        return place - Wish;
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
