using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Contains the pages of a scene.</summary>
public sealed class MenuRoot : Component
{
    public Node? FitWidthRoot;

    public Node? FitHeightRoot;

    protected override void OnWake()
    {
        // Particles on a page are only visible if the page is on this layer. Pages are created below these nodes and get the same layer.
        Node.Layer = Layers.Interface;
        FitWidthRoot?.Layer = Layers.Interface;
        FitHeightRoot?.Layer = Layers.Interface;
        MenuManager.Instance.pushRoot(this);
    }

    protected override void OnDestroy() => MenuManager.Existing?.popRoot(this);
}
