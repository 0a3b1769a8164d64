using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// Draws the effect on this node in front of the <see cref="ParentPanel"/>. Panels that are further in front cover the effect. To let copies of an
/// effect share their materials, give them the same <see cref="ReuseKey"/>.
/// </summary>
public sealed class SfxAboveUI : Component
{
    private static readonly Dictionary<string, SharedLook> shared = [];

    private readonly List<Renderer> renderers = [];
    private SharedLook? look;
    private float timer;

    public Panel? ParentPanel
    {
        get;
        set
        {
            field = value;
            UpdateRenderQueue();
        }
    }

    /// <summary>
    /// Number of the panel's draw calls that are behind the effect. All later draw calls are in front of the effect. The default value 0 has a
    /// special meaning: the effect is in front of the whole panel. If the node has an <see cref="Effect"/>, this property is ignored, and the effect
    /// is always in front of the whole panel.
    /// </summary>
    public int DeltaRenderQueue
    {
        get;
        set
        {
            field = value;
            UpdateRenderQueue();
        }
    }

    public string ReuseKey { get; set; } = "";

    /// <summary>Seconds after which the effect ends. An effect with 0 or less doesn't end.</summary>
    public float LifeTime { get; set; } = -1;

    /// <summary>Whether the effect's node is destroyed when the effect ends. Otherwise it is only deactivated.</summary>
    public bool DestroySelf { get; set; }

    /// <summary>Searches for the effect's renderers again. Call this if they have changed.</summary>
    public void ForceUpdate()
    {
        Leave();
        look = null;
        renderers.Clear();
        Enter();
    }

    public void UpdateRenderQueue()
    {
        if (ParentPanel is not { } panel)
            return;
        if (Node?.Get<Effect>() != null)
        {
            // Draw the effect in front of the parent panel. For this, the effect gets its own panel with the same depth. Of two panels with the same
            // depth, the one that was enabled later is in front. Here, this is the effect's panel.
            Node.GetOrAdd<Panel>().Depth = panel.Depth;
            return;
        }

        if (look is not { } shown)
            return;
        var queue = panel.StartingRenderQueue + (DeltaRenderQueue != 0 ? DeltaRenderQueue : panel.DrawCalls);
        if (queue == shown.Queue)
            return;
        shown.Queue = queue;
        foreach (var material in shown.Materials)
            material.Queue = queue;
    }

    protected override void OnEnable()
    {
        timer = 0;
        Enter();
    }

    protected override void OnDisable() => Leave();

    protected override void OnUpdate()
    {
        if (look is { } shown && (shown.Leader ??= this) == this)
            UpdateRenderQueue();
        if (LifeTime <= 0)
            return;
        timer += Time.RealDelta;
        if (timer < LifeTime)
            return;
        if (DestroySelf)
            Node.Destroy();
        else
            Node.Active = false;
    }

    private void Enter()
    {
        if (renderers.Count == 0 && Node.Get<Effect>() == null)
            Node.CollectInChildren(renderers, includeInactive: true);
        if (ReuseKey.Length > 0 && shared.TryGetValue(ReuseKey, out var known))
            look = known;
        else
            look ??= new SharedLook([.. renderers.Select(static renderer => renderer.OwnMaterial)]);
        if (ReuseKey.Length > 0)
            shared[ReuseKey] = look;

        for (var i = 0; i < Math.Min(renderers.Count, look.Materials.Length); i++)
            renderers[i].Material = look.Materials[i];
        look.Users++;
        if (look.Leader == null)
        {
            look.Leader = this;
            UpdateRenderQueue();
        }
        else
        {
            ParentPanel = look.Leader.ParentPanel;
            DeltaRenderQueue = look.Leader.DeltaRenderQueue;
        }
    }

    private void Leave()
    {
        if (look is not { } left)
            return;
        if (left.Leader == this)
            left.Leader = null;
        if (--left.Users <= 0)
            shared.Remove(ReuseKey);
    }

    /// <summary>
    /// The materials of an effect. If several copies of the effect share them, only one copy updates their drawing order: the <see cref="Leader"/>.
    /// </summary>
    private sealed class SharedLook(Material[] materials)
    {
        public Material[] Materials { get; } = materials;

        public SfxAboveUI? Leader { get; set; }

        public int Users { get; set; }

        public int Queue { get; set; }
    }
}
