namespace Hufu.SiegeField;

/// <summary>
/// Colors the blocks of the field: those that a side holds, those on the selected force's route, and those that this force can't enter.
/// </summary>
public sealed class BlockPaint : Component
{
    private const int Corners = 6;
    private const float Lift = 0.25f;

    /// <summary>Position in the render queue: after the ground and before the soldiers.</summary>
    private const int Queue = 2420;

    /// <summary>
    /// Outer edge of a colored block's rim, as a fraction of the block's radius. <see cref="Inner"/> is the rim's inner edge. The rim can have a
    /// stronger color than the rest of the block.
    /// </summary>
    private const float Outer = 0.95f;
    private const float Inner = 0.86f;

    private readonly Mesh mesh = new() { KeepsIndices = true, IndexCount = 0, VertexCount = 0 };
    private bool isStale;
    private int count;

    public Color Own { get; set; }

    public Color Enemy { get; set; }

    /// <summary>Color of the blocks on the selected force's route.</summary>
    public Color Chosen { get; set; }

    public Color Closed { get; set; }

    public void Changed() => isStale = true;

    protected override void OnWake() => Node.Add(new MeshRenderer { Mesh = mesh, Material = new Material("Custom/Unlit") { Queue = Queue }, CastsShadow = false });

    protected override void OnLateUpdate()
    {
        if (!isStale || WorldWarSceneController.Instance is not { IsLoadingDone: true } field)
            return;
        if (mesh.Positions.Length == 0)
            Reserve(Map.Blocks.Count);
        isStale = false;
        count = 0;
        for (var i = 0; i < Map.Blocks.Count; i++)
        {
            var block = Map.Blocks[i];
            if (field.Route.Holds(block))
                Wash(block, Chosen, rim: 1);
            else if (HolderOf(block.BlockId) is var holder and not WorldWarSceneForceType.FORCE_NONE)
                Wash(block, IsFriend(holder) ? Own : Enemy, rim: 1);
            else if (!field.IsPickable(block))
                Wash(block, Closed, Closed.A);
        }

        mesh.VertexCount = count * Corners * 3;
        mesh.IndexCount = count * Corners * 9;
        mesh.Changed();
    }

    /// <summary>
    /// Creates the arrays of the mesh. Each block needs three rings of vertices: one for its inner area, and two for the edges of its rim.
    /// </summary>
    /// <param name="washes">Maximum number of colored blocks.</param>
    private void Reserve(int washes)
    {
        mesh.Positions = new Vector3[washes * Corners * 3];
        mesh.Colors = new uint[washes * Corners * 3];
        mesh.Indices = [.. Enumerable.Range(0, washes * Corners).SelectMany(static side =>
        {
            var first = side / Corners * Corners * 3;
            var one = first + side % Corners;
            var next = first + (side + 1) % Corners;
            return (int[])[first, one, next, one + Corners, one + 2 * Corners, next + 2 * Corners, one + Corners, next + 2 * Corners, next + Corners];
        })];
    }

    private void Wash(WorldWarSceneBlock block, Color color, float rim)
    {
        var first = count++ * Corners * 3;
        for (var corner = 0; corner < Corners * 3; corner++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * corner / Corners);
            var reach = Map.BlockRadius * (corner < 2 * Corners ? Inner : Outer);
            mesh.Positions[first + corner] = block.Position + new Vector3(cos * reach, Lift, sin * reach);
            mesh.Colors[first + corner] = (corner < Corners ? color : color.WithAlpha(rim)).Packed;
        }
    }
}
