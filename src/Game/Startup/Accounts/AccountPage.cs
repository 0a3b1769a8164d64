using Hufu.Engine;

namespace Hufu.Game.Startup.Accounts;

/// <summary>The panels of the local accounts; one of them is seen at a time.</summary>
public sealed class AccountPage : Component
{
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

    private void Show(Component page)
    {
        foreach (var other in (ReadOnlySpan<Component>)[FirstLogin, UserRegister, UserLogin])
            other.Node.Active = other == page;
    }
}
