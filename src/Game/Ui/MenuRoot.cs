using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Contains the pages of a scene.</summary>
public sealed class MenuRoot : Component
{
    public Node? FitWidthRoot;

    public Node? FitHeightRoot;

    protected override void OnWake()
    {
        // Other visible parts of pages, such as sparks, must also be drawn by the interface's camera.
        Node.Layer = Layers.Interface;
        FitWidthRoot?.Layer = Layers.Interface;
        FitHeightRoot?.Layer = Layers.Interface;
        MenuManager.Instance.pushRoot(this);
    }

    protected override void OnDestroy() => MenuManager.Existing?.popRoot(this);
}
