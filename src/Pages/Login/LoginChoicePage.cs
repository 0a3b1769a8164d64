using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Login;

/// <summary>Asks how to sign in, on platforms with several kinds of accounts. The page's result is the name of the tapped button.</summary>
public abstract class LoginChoicePage : MenuPanel
{
    private Action<string>? choose;

    protected abstract IEnumerable<Button> Choices { get; }

    protected override void _init_()
    {
        foreach (var button in Choices)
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
