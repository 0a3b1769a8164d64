namespace Hufu.Pages.Siege;

/// <summary>
/// Shows the name of a building and its health, in the color of its side. For barns and barracks, shows the stock instead of the health. Hidden if
/// the building is destroyed.
/// </summary>
public sealed class WorldWarSceneHealthBarBuilding : FieldBar
{
    private static readonly Color own = Color.Parse("A8D2FF");
    private static readonly Color enemy = Color.Parse("FFB09C");
    private static readonly Color nobody = Color.Parse("F8F0DC");

    private static readonly Rect room = new(-72, -2, 144, 52);

    /// <summary>
    /// Possible positions of the sign, as offsets from its usual position. The best position comes first. The sign never moves sideways, because it
    /// could then seem to belong to the next building.
    /// </summary>
    private static readonly Vector2[] ways = [Vector2.Zero, new(0, 26), new(0, 52), new(0, 78), new(0, 104), new(0, -104)];

    public Label NameLabel;
    public Label HealthLabel;
    public ProgressBar HealthBar;

    /// <summary>Line that connects the name to its building if the name is placed higher than usual.</summary>
    public Sprite Tether;

    private int mBlockId;
    private (WorldWarSceneBuildingType, WorldWarSceneForceType, int, int) shown;

    protected override Rank Importance => IsStruck ? Rank.BesideOwn : Rank.Building;

    /// <summary>Whether one of the player's forces beside the building is attacking it.</summary>
    private bool IsStruck => War.GetBuildingState(mBlockId) is { } building && !IsFriend(building.Occupied)
        && WorldWarSceneForce.BuildingCanAttack(building) && IsBesideOwn(mBlockId);

    protected override int? BlockId => mBlockId;

    protected override Vector2[] Ways => ways;

    protected override Vector3? Anchor => HasField ? Field.GetBuildingByBlockId(mBlockId)?.SpecialPosition.Position : null;

    public void UpdateUI(WorldWarSceneBuildingState state)
    {
        var present = (state.BuildingType, state.Occupied, state.CurrentHealth, state.CurrentStorage);
        if (present == shown)
            return;
        shown = present;
        mBlockId = state.BlockId;
        Node.Active = WorldWarSceneHealthBarUI.IsShowHealthBar(state.BuildingType) && (state.IsStore || state.CurrentHealth > 0);
        NameLabel.Text = Util.GetBuildingName(state.BuildingType);
        NameLabel.Color = ColorOf(state.Occupied);
        state.Show(HealthBar, HealthLabel);
    }

    protected override Rect AreaIn(int seat) => room;

    protected override void Stand(Vector2 place, int seat, float alpha)
    {
        base.Stand(place, seat, alpha);
        Tether.Height = MathF.Max(0, Aside.Y);
    }

    private static Color ColorOf(WorldWarSceneForceType side)
    {
        if (side == WorldWarSceneForceType.FORCE_NONE)
            return nobody;
        return IsFriend(side) ? own : enemy;
    }
}
