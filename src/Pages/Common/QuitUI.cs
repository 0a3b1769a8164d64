using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Asks whether the player wants to leave the game. Whoever opened it hears the answer and ends the game.</summary>
public sealed class QuitUI : MenuPanel
{
    public Button YesButton;
    public Button NoButton;
    public Button CloseButton;

    private Action<bool>? answer;

    public override bool tryBack()
    {
        Stay();
        return true;
    }

    protected override void _init_()
    {
        YesButton.Click.Set(() => answer?.Invoke(true));
        NoButton.Click.Set(Stay);
        CloseButton.Click.Set(Stay);
    }

    protected override void _prepare_() => answer = InitialData as Action<bool>;

    private void Stay()
    {
        MenuManager.Instance.hidePage(PageName);
        answer?.Invoke(false);
    }
}
