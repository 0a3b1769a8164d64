using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Asks whether the player wants to leave the game. Whoever opened it hears the answer and ends the game.</summary>
public sealed class QuitUI : PopupPage
{
    public Button YesButton;
    public Button NoButton;
    public Button CloseButton;

    private Action<bool>? answer;

    protected override void _init_()
    {
        YesButton.Click.Set(() => answer?.Invoke(true));
        LeaveBy(NoButton.Node, CloseButton.Node);
    }

    protected override void _prepare_() => answer = InitialData as Action<bool>;

    protected override void Leave()
    {
        base.Leave();
        answer?.Invoke(false);
    }
}
