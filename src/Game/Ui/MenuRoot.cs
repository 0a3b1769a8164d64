using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>The place of a scene where its pages live.</summary>
public sealed class MenuRoot : Component
{
    public Node? FitWidthRoot;

    public Node? FitHeightRoot;

    protected override void OnWake()
    {
        // What pages show besides widgets, like sparks, belongs to the camera of the interface.
        Node.Layer = Layers.Interface;
        FitWidthRoot?.Layer = Layers.Interface;
        FitHeightRoot?.Layer = Layers.Interface;
        MenuManager.Instance.pushRoot(this);
    }

    protected override void OnDestroy() => MenuManager.Existing?.popRoot(this);
}
