using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A button of a <see cref="DialogCommon"/>. Disable this component to ignore taps.</summary>
public sealed class ControlButton : Component
{
    public Sprite BG;
    public Label ButtonName;

    public event Action? onClick;

    protected override void OnWake() => Events.Of(BG).Click.Add(Tapped);

    private void Tapped()
    {
        if (Enabled)
            onClick?.Invoke();
    }
}
