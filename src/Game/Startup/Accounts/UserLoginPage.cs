/*
 * Connects a sign-in form to the AccountPage above it: the login button and a submitted password
 * both lead to Login, which passes on only non-empty input, and the other buttons switch pages
 * through AccountPage.
 */
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Startup.Accounts;

/// <summary>Signs in with a name and a password.</summary>
public sealed class UserLoginPage : Component
{
    public InputField UserNameInput;
    public InputField PasswordInput;
    public Button LoginButton;
    public Button RegisterButton;
    public Button BackButton;

    /// <summary>
    /// Searched again at each use. Without an AccountPage among the parents, that use throws.
    /// </summary>
    private AccountPage Page => Node.GetInParents<AccountPage>()!;

    protected override void OnWake()
    {
        LoginButton.Click.Set(Login);
        UserNameInput.Submitted.Set((_, _) => PasswordInput.Focus());
        PasswordInput.Submitted.Set((_, _) => Login());
        RegisterButton.Click.Set(() => Page.ShowUserRegister());
        BackButton.Click.Set(() => Page.ShowFirstLogin());
    }

    private void Login()
    {
        if (UserNameInput.Value.Length == 0 || PasswordInput.Value.Length == 0)
            Page.ShowErrorMessage(Util._T("LOC_UI_ACCOUNT_EMPTY"));
        else
            FakeSDK.Instance!.Login(UserNameInput.Value, PasswordInput.Value);
    }
}
