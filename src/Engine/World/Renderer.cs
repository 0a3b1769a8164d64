namespace Hufu.Engine;

/// <summary>Anything that cameras draw with a material: meshes, particles, trails.</summary>
public abstract class Renderer(Material look) : Component
{
    private static readonly List<Renderer> running = [];

    private Material? ownMaterial;
    private int slot;

    /// <summary>The look; others may share it, so changes of it show on them too.</summary>
    public Material Material { get; set; } = look;

    /// <summary>The look as a copy that only this one has: its changes show nowhere else.</summary>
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

    /// <summary>Adds what the camera shall draw to its list.</summary>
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
