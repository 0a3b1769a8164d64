namespace Hufu.SiegeField;

/// <summary>The signs over the field: a marker at each occupied block, and the numbers that rise after an attack.</summary>
public sealed class WorldWarSceneBlockPanel : GoSingleton<WorldWarSceneBlockPanel>
{
    /// <summary>Signs whose center is farther from the center of the screen than this are not drawn.</summary>
    private static readonly Vector2 sight = new(Screen.Width / 2 + 140, Screen.Height / 2 + 80);

    public WorldWarSceneBlockInfo BlockTemplate;
    public WorldWarSceneDamage DamageTemplate;
    public WorldWarSceneStartToMove StartToMove;
    public Camera MainCamera;

    /// <summary>Markers by block ID. A marker is only created when its block has something to show.</summary>
    private readonly Dictionary<int, WorldWarSceneBlockInfo> markers = [];
    private readonly List<WorldWarSceneDamage> numbers = [];
    private Matrix4x4 view;
    private bool isBottom;

    /// <summary>Size of the markers in the close-up view and in the view from above, where blocks are small.</summary>
    public float BottomScale { get; set; } = 1;

    public float TopScale { get; set; } = 1;

    /// <summary>How far a marker is in front of the center of its block, in the view from above (X) and in the close-up view (Y).</summary>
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

    /// <summary>Updates a marker after changes that no status update reports: the player's forces have arrived, left or been selected.</summary>
    internal void Refresh(int blockId)
    {
        if (War.GetBlockState(blockId) is { } state)
            UpdateWorldWarSceneBlock(state);
    }

    public void CreateDamage(WorldWarSceneBlock block, int amount) => ShowChange(block, -amount);

    /// <summary>Shows a number that rises from the block. Losses are negative.</summary>
    public void ShowChange(WorldWarSceneBlock block, int change)
    {
        var number = numbers.Find(static one => !one.Node.Active);
        if (number == null)
            numbers.Add(number = DamageTemplate.Node.Clone(DamageTemplate.Node.Parent).Get<WorldWarSceneDamage>()!);
        number.Show(block.Position, change);
    }

    public void HideBlocks() => isBottom = true;

    public void ShowBlocks() => isBottom = false;

    /// <summary>Places all signs. The contents of a marker are only updated while it is visible.</summary>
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
    /// Places a sign over a point of the field, on whole units so that its text stays sharp. Returns false if the point is out of sight.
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
