namespace Hufu.Engine;

/// <summary>The base class of everything that cameras draw with a material: meshes, particles and trails.</summary>
public abstract class Renderer(Material look) : Component
{
    private static readonly List<Renderer> running = [];

    private Material? ownMaterial;
    private int slot;

    /// <summary>The material. It may be shared, so changes to it can affect other objects.</summary>
    public Material Material { get; set; } = look;

    /// <summary>A copy of the material that belongs to this renderer only. Changes to it don't affect other objects.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (ownMaterial == null || ownMaterial != Material)
                Material = ownMaterial = Material.Copy();
            return ownMaterial;
        }
    }

    internal static IReadOnlyList<Renderer> Running => running;

    /// <summary>Tells the camera which items to draw for this renderer.</summary>
    protected internal abstract void Draw(Camera camera);

    protected internal override void OnEnable()
    {
        slot = running.Count;
        running.Add(this);
    }

    protected internal override void OnDisable()
    {
        var last = running[^1];
        running[slot] = last;
        last.slot = slot;
        running.RemoveAt(running.Count - 1);
    }
}
