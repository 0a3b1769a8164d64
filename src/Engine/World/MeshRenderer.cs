namespace Hufu.Engine;

/// <summary>Draws a mesh where its node stands. An "_OutlineWidth" in its material gives it a rim of so many pixels.</summary>
public sealed class MeshRenderer() : Renderer(Material.Solid)
{
    private static readonly Material rim = new("World/Rim");

    private Mesh? ownMesh;

    /// <summary>Raised when a camera is about to draw it: the last chance to bring the mesh up to date.</summary>
    public event Action<MeshRenderer>? Drawing;

    public Mesh? Mesh { get; set; }

    /// <summary>The mesh as a copy that only this one has: its changes show nowhere else.</summary>
    public Mesh OwnMesh
    {
        get
        {
            if (ownMesh == null || ownMesh != Mesh)
                Mesh = ownMesh = Mesh?.Copy() ?? new Mesh();
            return ownMesh;
        }
    }

    public bool CastsShadow { get; set; } = true;

    protected internal override void Draw(Camera camera)
    {
        if (Mesh is not { UsedIndices: > 0 })
            return;
        var ball = Mesh.Bounds.Transform(Node.World);
        if (!camera.Frustum.Touches(ball))
            return;
        camera.Include(ball);
        Drawing?.Invoke(this);
        var item = new DrawItem
        {
            Mesh = Mesh,
            Material = Material,
            Transform = Node.World,
            Queue = Material.Queue,
            Rank = camera.RankOf(ball.Center, Material.Queue),
            Alpha = 1,
        };
        (item.FirstIndex, item.IndexCount) = Mesh.ShapeFor(camera, ball.Center);
        var list = ShaderLibrary.IsStill(Material.Shader) ? camera.Still : camera.List;
        list.Add(item);
        if (Material.GetFloat("_OutlineWidth") <= 0)
            return;
        item.Material = Material.Outline ??= rim.Copy();
        item.Material.Set("_OutlineWidth", Material.GetVector("_OutlineWidth"));
        if (Material.TryGet("_OutlineColor", out var color))
            item.Material.Set("_OutlineColor", color);
        item.Queue++;
        list.Add(item);
    }

    /// <summary>Adds it to the shadow picture of a camera when it throws a shadow into what the light's frustum holds.</summary>
    internal void CastShadow(DrawList shadows, Material shadow, Camera camera, in Frustum light)
    {
        if (!CastsShadow || Mesh is not { UsedIndices: > 0 })
            return;
        var ball = Mesh.Bounds.Transform(Node.World);
        if (!light.Touches(ball))
            return;
        var item = new DrawItem { Mesh = Mesh, Material = shadow, Transform = Node.World, Alpha = 1 };
        (item.FirstIndex, item.IndexCount) = Mesh.ShapeFor(camera, ball.Center);
        shadows.Add(item);
    }
}
