using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Lets the back key press the button on the same node. Use this on screens that aren't pages.</summary>
public sealed class BackKey : Component
{
    protected override void OnEnable() => MenuManager.Instance.WaysBack.Add(Press);

    protected override void OnDisable() => MenuManager.Existing?.WaysBack.Remove(Press);

    private void Press() => Events.Of(Node).Click.Raise(Node);
}
