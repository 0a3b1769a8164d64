using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Shows testers where the program went wrong.</summary>
public sealed class ErrorLogUI : PopupPage
{
    public Label ErrorLabel;
    public ScrollView ErrorScrollView;
    public Button CopyButton;
    public Button CloseButton;

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        CopyButton.Click.Set(() => Clipboard.Text = ErrorLabel.Text);
    }

    protected override void _prepare_() => ErrorLabel.Text = InitialData?.ToString() ?? "";

    protected override void _showEnd() => ErrorScrollView.ResetToStart();
}
