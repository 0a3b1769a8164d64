using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Draws the particle systems of this node and its descendants directly in front of <see cref="ParentPanel"/>.</summary>
public sealed class MenuParticle : Component
{
    public Panel ParentPanel;

    private readonly List<ParticleSystem> particles = [];
    private int queue = -1;

    protected override void OnWake() => Node.CollectInChildren(particles);

    protected override void OnLateUpdate()
    {
        var next = ParentPanel.StartingRenderQueue + ParentPanel.DrawCalls;
        if (next == queue)
            return;
        queue = next;
        foreach (var system in particles)
            system.OwnMaterial.Queue = next;
    }
}
