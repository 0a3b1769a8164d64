using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>The place of a scene where its pages live.</summary>
public sealed class MenuRoot : Component
{
    public Node? FitWidthRoot;

    public Node? FitHeightRoot;

    protected override void OnWake() => MenuManager.Instance.pushRoot(this);

    protected override void OnDestroy() => MenuManager.Existing?.popRoot(this);
}
