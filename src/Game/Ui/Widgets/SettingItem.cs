using CommonEnum;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>An on/off switch on the settings page, for example for music or for one kind of notification.</summary>
public sealed class SettingItem : Component
{
    private const float GrayAlpha = 0.6f;

    public Label? Caption;
    public Node Open;
    public Node Close;
    public Node Collider;

    private PushType type;
    private bool isOn = true;

    /// <summary>Raised when the player has tapped the switch.</summary>
    public event Action<PushType, bool>? OnClick;

    public void Init(PushType type, Action<PushType, bool> onClick)
    {
        this.type = type;
        if (type is not (PushType.Invalid or PushType._0To8))
            Caption?.Text = Util._T($"LOC_UI_SETTING_PUSH_SETTING_{(int)type}");
        OnClick += onClick;
    }

    /// <summary>Shows the setting as on or off, without raising <see cref="OnClick"/>.</summary>
    public void Refresh(bool onOff)
    {
        isOn = onOff;
        Open.Active = isOn;
        Close.Active = !isOn;
    }

    /// <summary>Sets whether the switch is faded and ignores taps.</summary>
    public void SetGray(bool gray)
    {
        Collider.GetOrAdd<HitArea>().Enabled = !gray;
        Node.GetOrAdd<Widget>().Alpha = gray ? GrayAlpha : 1;
    }

    protected override void OnWake()
    {
        Refresh(isOn);
        Events.Of(Collider).Click.Set(Flip);
    }

    private void Flip()
    {
        Refresh(!isOn);
        OnClick?.Invoke(type, isOn);
    }
}
