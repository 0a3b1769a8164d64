/*
 * Checks a sign-up form and then makes the same FakeSDK.Login call as the login page, so nothing
 * here marks the account as new. The check icon's active state is the only record of the player's
 * consent.
 */
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Startup.Accounts;

/// <summary>Creates an account if the player agrees to the terms.</summary>
public sealed class UserRegisterPage : Component
{
    public InputField UserNameInput;
    public InputField PasswordInput;
    public Button AgreeCheckButton;
    public Node AgreeCheckIcon;
    public Button ServiceAndPrivacyButton;
    public Button RegisterButton;
    public Button LoginButton;
    public Button BackButton;

    private AccountPage Page => Node.GetInParents<AccountPage>()!;

    /// <summary>
    /// Consent starts as checked, so the player must uncheck it to refuse.
    /// </summary>
    public void Clear()
    {
        UserNameInput.Value = PasswordInput.Value = "";
        AgreeCheckIcon.Active = true;
    }

    protected override void OnWake()
    {
        RegisterButton.Click.Set(Register);
        // Passes what the login page's own fields already hold, not what was typed here.
        LoginButton.Click.Set(() => Page.ShowUserLogin(Page.UserLogin.UserNameInput.Value, Page.UserLogin.PasswordInput.Value));
        BackButton.Click.Set(() => Page.ShowFirstLogin());
        AgreeCheckButton.Click.Set(() => AgreeCheckIcon.Active = !AgreeCheckIcon.Active);
        ServiceAndPrivacyButton.Click.Set(() => Page.ServiceAndPrivacy.Node.Active = true);
    }

    private void Register()
    {
        // Empty input is reported before missing consent, so one press shows one message.
        if (UserNameInput.Value.Length == 0 || PasswordInput.Value.Length == 0)
            Page.ShowErrorMessage(Util._T("LOC_UI_ACCOUNT_EMPTY"));
        else if (!AgreeCheckIcon.Active)
            Page.ShowErrorMessage(Util._T("LOC_UI_ACCOUNT_SERVICE"));
        else
            FakeSDK.Instance!.Login(UserNameInput.Value, PasswordInput.Value);
    }
}
