using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>The back key presses the button that carries it, on a screen that is no page.</summary>
public sealed class BackKey : Component
{
    protected override void OnEnable() => MenuManager.Instance.WaysBack.Add(Press);

    protected override void OnDisable() => MenuManager.Existing?.WaysBack.Remove(Press);

    private void Press() => Events.Of(Node).Click.Raise(Node);
}
