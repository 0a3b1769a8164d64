using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Login;

/// <summary>Asks how the player wants to sign in, for platforms with several kinds of accounts. The answer is the name of the button.</summary>
public class LoginSelectPage : MenuPanel
{
    public Button[] Buttons;

    private Action<string>? choose;

    protected override void _init_()
    {
        foreach (var button in Buttons)
            button.Click.Add(Choose);
    }

    protected override void _prepare_() => choose = InitialData as Action<string>;

    private void Choose(Node button)
    {
        MenuManager.Instance.hidePage(PageName);
        var answer = choose;
        choose = null;
        answer?.Invoke(button.Name);
    }
}
