using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Ui;

namespace Hufu.Game.Startup.Accounts;

/// <summary>Lets a tester enter the game as another user, if the remote configuration allows it.</summary>
public sealed class MockUserPanel : GoSingleton<MockUserPanel>
{
    public InputField UserIdInput;
    public InputField SessionInput;
    public InputField RoleIdInput;
    public Button LoginButton;
    public Button BackButton;
    public Node Content;

    public string userId { get; private set; } = "";

    public string session { get; private set; } = "";

    public int roleId { get; private set; }

    /// <summary>Whether the tester has entered the user id, the session and the role id of the user to play as.</summary>
    public bool IsComplete => userId.Length > 0 && session.Length > 0 && roleId > 0;

    public void Show()
    {
        UserIdInput.Value = GameInitializer.UserId;
        SessionInput.Value = LoginData.Instance.Session;
        RoleIdInput.Value = "";
        userId = "";
        session = "";
        roleId = 0;
        Content.Active = true;
    }

    protected override void _init()
    {
        Content.Active = false;
        LoginButton.Click.Set(Hold);
        BackButton.Click.Set(Drop);
    }

    private void Hold()
    {
        if (UserIdInput.Value.Length == 0 || SessionInput.Value.Length == 0 || !int.TryParse(RoleIdInput.Value, CultureInfo.InvariantCulture, out var role))
        {
            MenuHelper.ShowChatTooFastIndicator("Invalid mock user information!");
            return;
        }

        userId = UserIdInput.Value;
        session = SessionInput.Value;
        roleId = role;
        Content.Active = false;
    }

    private void Drop()
    {
        userId = "";
        session = "";
        roleId = 0;
        Content.Active = false;
    }
}
