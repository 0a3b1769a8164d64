using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// Draws an effect directly above a panel and below the next one, and can end it after some time. Copies with the same reuse key share their
/// materials.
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
    /// Position in the render queue, relative to the panel's first element. With 0, the effect is drawn right after everything in the panel.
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

    /// <summary>Seconds after which the effect ends; 0 or less if it has no limit.</summary>
    public float LifeTime { get; set; } = -1;

    /// <summary>Whether the effect is destroyed at its end. Otherwise it is deactivated.</summary>
    public bool DestroySelf { get; set; }

    /// <summary>Finds the renderers of the effect again. Call this when the effect has changed.</summary>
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
            // Effects from the content are widgets. They get their own panel, which is drawn above the other one because it is enabled later.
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

    /// <summary>Materials that are used by all active copies. One of the copies, the leader, updates their position in the render queue.</summary>
    private sealed class SharedLook(Material[] materials)
    {
        public Material[] Materials { get; } = materials;

        public SfxAboveUI? Leader { get; set; }

        public int Users { get; set; }

        public int Queue { get; set; }
    }
}
