using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>
/// A question with a "don't ask again" option. If the player selects the option and answers yes, the page that has asked can skip the question from
/// then on.
/// </summary>
public sealed class SelectConfirmBoxUI : PopupPage
{
    public Node ColliderBackground;
    public Label Title;
    public Label MessageLabel;
    public Toggle Quiet;
    public Button NoButton;
    public Button YesButton;

    private MenuHelper.SelectConfirmBoxDataWrapper Question => (MenuHelper.SelectConfirmBoxDataWrapper)InitialData!;

    protected override void _init_()
    {
        LeaveBy(ColliderBackground, NoButton.Node);
        YesButton.Click.Set(() => Answer(isYes: true));
    }

    protected override void _prepare_()
    {
        Title.Text = Question.Title;
        MessageLabel.Text = Question.Message;
        Quiet.Value = false;
    }

    protected override void Leave() => Answer(isYes: false);

    private void Answer(bool isYes)
    {
        if (isYes && Quiet.Value)
            Preferences.Set(Question.PageName + "_Set", 1);
        base.Leave();
        Question.Callback?.Invoke(isYes);
    }
}
