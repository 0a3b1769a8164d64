using Hufu.Engine;

namespace Hufu.Game.Startup.Accounts;

/// <summary>
/// The page for local accounts. Shows one of its panels at a time. A player who is already signed in can close the page and keep the account.
/// </summary>
public sealed class AccountPage : Component
{
    public Node Ground;
    public Button[] CloseButtons;
    public FirstLoginPage FirstLogin;
    public UserRegisterPage UserRegister;
    public UserLoginPage UserLogin;
    public ErrorMessagePage ErrorMessage;
    public ServiceAndPrivacyPage ServiceAndPrivacy;

    public void ShowFirstLogin() => Show(FirstLogin);

    public void ShowUserRegister()
    {
        UserRegister.Clear();
        Show(UserRegister);
    }

    public void ShowUserLogin(string userName, string password)
    {
        UserLogin.UserNameInput.Value = userName;
        UserLogin.PasswordInput.Value = password;
        Show(UserLogin);
    }

    public void ShowErrorMessage(string message) => ErrorMessage.Show(message);

    protected override void OnWake()
    {
        Events.Of(Ground).Click.Set(Leave);
        foreach (var button in CloseButtons)
            button.Click.Set(Leave);
    }

    private static void Leave()
    {
        if (LoginUI.Instance?.KeepAccount is not { } keep)
            return;
        FakeSDK.Instance!.Node.Active = false;
        keep();
    }

    private void Show(Component page)
    {
        foreach (var button in CloseButtons)
            button.Node.Active = LoginUI.Instance?.KeepAccount != null;
        foreach (var other in (ReadOnlySpan<Component>)[FirstLogin, UserRegister, UserLogin])
            other.Node.Active = other == page;
    }
}
