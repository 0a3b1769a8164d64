using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// A switch that shows one picture when it is on and another when it is off. <see cref="onChanged"/> is only called when the player taps it, not when
/// code sets <see cref="value"/>.
/// </summary>
public sealed class UISlideToggle : Component
{
    public Node OpenGo;
    public Node CloseGo;
    public Node ClickCollider;

    public Action<UISlideToggle>? onChanged;

    public bool value
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    protected override void OnWake()
    {
        Show();
        Events.Of(ClickCollider).Click.Add(Flip);
    }

    private void Flip()
    {
        value = !value;
        onChanged?.Invoke(this);
    }

    private void Show()
    {
        OpenGo?.Active = value;
        CloseGo?.Active = !value;
    }
}
