using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Contains the pages of a scene.</summary>
public sealed class MenuRoot : Component
{
    public Node? FitWidthRoot;

    public Node? FitHeightRoot;

    protected override void OnWake()
    {
        // Particles on a page are only drawn by the interface's camera if they are on this layer.
        Node.Layer = Layers.Interface;
        FitWidthRoot?.Layer = Layers.Interface;
        FitHeightRoot?.Layer = Layers.Interface;
        MenuManager.Instance.pushRoot(this);
    }

    protected override void OnDestroy() => MenuManager.Existing?.popRoot(this);
}
