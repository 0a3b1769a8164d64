using Hufu.Engine;
using Hufu.Game.Platform;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Shows the details of a program error to testers. The back key closes this page and then also acts on the page below.</summary>
public sealed class ErrorLogUI : PopupPage
{
    private const string SHOW_ANIM_NAME = "message_box_in";

    public Node ColliderBackground;
    public Label MessageLabel;
    public ScrollView ErrorScrollView;
    public Button CloseButton;

    public override bool tryBack()
    {
        Leave();
        return false;
    }

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, SHOW_ANIM_NAME);
        LeaveBy(ColliderBackground, CloseButton.Node);
        Node.Active = !PlatformUtils.IsKorea();
    }

    protected override void _prepare_()
    {
        if (InitialData is string text)
            MessageLabel.Text = text;
    }

    protected override void _showEnd() => ErrorScrollView.ResetToStart();
}
