using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Startup.Accounts;

/// <summary>Lets the player choose whether to play as a guest or with an account.</summary>
public sealed class FirstLoginPage : Component
{
    public Button GuestButton;
    public Button RegisterLoginButton;

    private bool isWarned;

    protected override void OnWake()
    {
        GuestButton.Click.Set(PlayAsGuest);
        RegisterLoginButton.Click.Set(() => Page.ShowUserLogin(Page.UserLogin.UserNameInput.Value, Page.UserLogin.PasswordInput.Value));
    }

    protected override void OnEnable() => isWarned = false;

    private AccountPage Page => Node.GetInParents<AccountPage>()!;

    /// <summary>
    /// Starts the game as a guest. If a real account is saved on this computer, the guest account would replace it, so the first tap only shows a
    /// warning.
    /// </summary>
    private void PlayAsGuest()
    {
        if (isWarned || !FakeSDK.HasNamedAccount)
        {
            FakeSDK.Instance!.Guest();
            return;
        }

        isWarned = true;
        Page.ShowErrorMessage(Util._T("LOC_UI_ACCOUNT_INFO_LOST"));
    }
}
