namespace Hufu.Engine;

/// <summary>Draws a mesh at its node's position. If the material has an "_OutlineWidth", an outline with this width in pixels is added.</summary>
public sealed class MeshRenderer() : Renderer(Material.Solid)
{
    private static readonly Material rim = new("World/Rim");

    private Mesh? ownMesh;

    /// <summary>Raised before a camera draws the mesh, so that it can be updated.</summary>
    public event Action<MeshRenderer>? Drawing;

    public Mesh? Mesh { get; set; }

    /// <summary>A copy of the mesh that belongs to this renderer only. Changes to it don't affect other objects.</summary>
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

    /// <summary>Adds the mesh to <paramref name="shadows"/> if the mesh casts a shadow and is inside the area of the shadow map.</summary>
    /// <param name="shadows">The objects to draw on the shadow map.</param>
    /// <param name="light">The area that the shadow map covers.</param>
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
