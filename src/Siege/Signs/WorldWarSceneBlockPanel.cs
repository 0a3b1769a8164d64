namespace Hufu.SiegeField;

/// <summary>
/// Shows the markers above the blocks (hexagons) of a siege's map. Also shows how many soldiers the forces on a block have lost or gained, as numbers
/// that rise from the block.
/// </summary>
public sealed class WorldWarSceneBlockPanel : GoSingleton<WorldWarSceneBlockPanel>
{
    /// <summary>
    /// Markers are hidden if they are farther than this from the center of the screen. The distance reaches a little beyond the edges of the screen,
    /// because a marker there can still be partly visible.
    /// </summary>
    private static readonly Vector2 sight = new(Screen.Width / 2 + 140, Screen.Height / 2 + 80);

    public WorldWarSceneBlockInfo BlockTemplate;
    public WorldWarSceneDamage DamageTemplate;
    public WorldWarSceneStartToMove StartToMove;
    public Camera MainCamera;

    /// <summary>The markers by the ids of their blocks. Blocks that have never had forces have no marker.</summary>
    private readonly Dictionary<int, WorldWarSceneBlockInfo> markers = [];
    private readonly List<WorldWarSceneDamage> numbers = [];
    private Matrix4x4 view;
    private bool isBottom;

    /// <summary>Scale of the markers in the close-up view.</summary>
    public float BottomScale { get; set; } = 1;

    public float TopScale { get; set; } = 1;

    /// <summary>
    /// How far the markers are moved towards the player's own end of the map. X is used in the view from above, Y in the close-up view.
    /// </summary>
    public Vector2 BlockOffset { get; set; }

    public WorldWarSceneBlockInfo? MarkerOf(int blockId) => markers.GetValueOrDefault(blockId);

    public void UpdateWorldWarSceneBlock(WorldWarSceneBlockState state)
    {
        if (!markers.TryGetValue(state.BlockId, out var marker))
        {
            if (state is { TeamNumber: 0, SignPointName: "" } && OwnForceOn(state.BlockId) == null || Map.GetBlockById(state.BlockId) == null)
                return;
            markers[state.BlockId] = marker = BlockTemplate.Node.Clone(BlockTemplate.Node.Parent).Get<WorldWarSceneBlockInfo>()!;
            marker.Init(state);
        }

        marker.Changed();
    }

    /// <summary>
    /// Updates the marker of a block (a hexagon of the map). Call this when the player selects or deselects a force on the block, or when the
    /// player's forces there have changed.
    /// </summary>
    internal void Refresh(int blockId)
    {
        if (War.GetBlockState(blockId) is { } state)
            UpdateWorldWarSceneBlock(state);
    }

    public void CreateDamage(WorldWarSceneBlock block, int amount) => ShowChange(block, -amount);

    /// <summary>
    /// Shows by how many soldiers a force has grown or shrunk, as a number that floats up from the block. The number is negative for losses.
    /// </summary>
    public void ShowChange(WorldWarSceneBlock block, int change)
    {
        var number = numbers.Find(static one => !one.Node.Active);
        if (number == null)
            numbers.Add(number = DamageTemplate.Node.Clone(DamageTemplate.Node.Parent).Get<WorldWarSceneDamage>()!);
        number.Show(block.Position, change);
    }

    public void HideBlocks() => isBottom = true;

    public void ShowBlocks() => isBottom = false;

    /// <summary>Places all markers and numbers. Markers outside the screen aren't updated.</summary>
    protected override void OnLateUpdate()
    {
        Node.Get<Panel>()!.Alpha = MainCamera.Enabled ? 1 : 0;
        view = MainCamera.ViewProjection;
        var offset = Map.FrontOf(MySide) * -(isBottom ? BlockOffset.Y : BlockOffset.X);
        foreach (var (block, marker) in markers)
        {
            marker.Follow(WorldWarSceneController.Instance!.HoldersOf(block));
            marker.Node.Active = !marker.IsEmpty && Place(marker.Node, marker.Anchor + offset);
            if (marker.Node.Active)
                marker.Refresh();
        }

        foreach (var number in numbers)
        {
            if (!number.Node.Active)
                continue;
            Place(number.Node, number.Anchor);
            number.BeginBesideOrders();
        }

        if (StartToMove.Node.Active)
            Place(StartToMove.Node, StartToMove.Anchor);
        FieldSign.SettleAll();
    }

    /// <summary>
    /// Places a sign above a point of the field. Returns false if the point is far outside the screen. The sign's position is rounded, so that its
    /// text stays sharp.
    /// </summary>
    private bool Place(Node sign, Vector3 anchor)
    {
        var seen = Vector4.Transform(anchor, view);
        var at = Vector2.Round(new Vector2(seen.X * Screen.Width, seen.Y * Screen.Height) / (2 * MathF.Max(seen.W, float.Epsilon)));
        var place = new Vector3(Vector2.Clamp(at, -2 * sight, 2 * sight), 0);
        if (sign.LocalPosition != place)
        {
            sign.LocalPosition = place;
            sign.LocalScale = new Vector3(isBottom ? BottomScale : TopScale);
        }

        return MathF.Abs(at.X) < sight.X && MathF.Abs(at.Y) < sight.Y;
    }
}
