namespace Hufu.Pages.Siege;

/// <summary>The name of a building and its health or stock, in the color of its side. A ruin has no bar.</summary>
public sealed class WorldWarSceneHealthBarBuilding : Component
{
    private static readonly Color own = Color.Parse("A8D2FF");
    private static readonly Color enemy = Color.Parse("FFB09C");
    private static readonly Color nobody = Color.Parse("F8F0DC");

    /// <summary>How much room the name and the bar take on the screen.</summary>
    private static readonly Vector2 room = new(140, 48);

    public Node Background;
    public Label NameLabel;
    public Label HealthLabel;
    public ProgressBar HealthBar;

    private int mBlockId;
    private (WorldWarSceneBuildingType, WorldWarSceneForceType, int, int) shown;

    private Vector3 Place => Background.LocalPosition;

    public void UpdateUI(WorldWarSceneBuildingState state)
    {
        var present = (state.BuildingType, state.Occupied, state.CurrentHealth, state.CurrentStorage);
        if (present == shown)
            return;
        shown = present;
        mBlockId = state.BlockId;
        Node.Active = WorldWarSceneHealthBarUI.IsShowHealthBar(state.BuildingType) && (state.IsStore || state.CurrentHealth > 0);
        NameLabel.Text = Util.GetBuildingName(state.BuildingType);
        NameLabel.Color = state.Occupied == WorldWarSceneForceType.FORCE_NONE ? nobody
            : IsFriend(state.Occupied) ? own
            : enemy;
        state.Show(HealthBar, HealthLabel);
    }

    /// <summary>False when the building is off the screen.</summary>
    public bool StandOverBuilding() =>
        Background.Active = HasField && Field.GetBuildingByBlockId(mBlockId) is { } building && Background.StandOver(building.SpecialPosition.Position);

    /// <summary>Moves another bar up if it covers this one.</summary>
    public void Raise(Node bar, float above = 0)
    {
        var way = bar.LocalPosition - Place;
        if (Math.Abs(way.X) < room.X && Math.Abs(way.Y) < room.Y + above)
            bar.LocalPosition = bar.LocalPosition with { Y = Place.Y + room.Y + above };
    }

    public int CompareHeight(WorldWarSceneHealthBarBuilding other) => Place.Y.CompareTo(other.Place.Y);
}
