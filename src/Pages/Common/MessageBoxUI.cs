using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>A notice with one button: every refusal of a server and most short messages.</summary>
public sealed class MessageBoxUI : MenuPanel
{
    public Node ColliderBackground;
    public Label MessageLabel;
    public Label TitleLabel;
    public Button Ok;
    public Button Close;

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, "message_box_in");
        Events.Of(ColliderBackground).Click.Set(Hide);
        Close.Click.Set(Hide);
        Ok.Click.Set(Hide);
    }

    public override bool tryBack()
    {
        Hide();
        return true;
    }

    private void Hide() => MenuManager.Instance.hidePage(PageName);
}
