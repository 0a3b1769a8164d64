using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Startup.Accounts;
using Hufu.Game.Ui;

namespace Hufu.Game.Startup;

/// <summary>
/// The login screen, with the selected server, the enter button and the waiting indicator. Controlled by <see cref="GameInitializer"/>.
/// </summary>
public sealed class LoginUI : GoSingleton<LoginUI>
{
    private const double LoginPause = 1;

    public Label ServerName;
    public Label ServerStateLabel;

    public Node ErrorUI;
    public UIWaitCheckVersion WaitUI;
    public Button NotifyConfirmButton;
    public Node InfoUI;
    public Button WorldButton;
    public Button ChangeServerButton;
    public Button SettingButton;
    public Button AnnounmentButton;
    public Button CarryOnBtn;
    public Button LogButton;
    public Button LogoutButton;
    public Button KoreaLogoutButton;
    public Button VietNamBtn;
    public Button LoginButton;
    public Image LogoTexture;

    /// <summary>The name of the game as text, for editions without their own logo.</summary>
    public Node Letters;

    public Image BgTexture;
    public LoginUIVideo Video;

    private bool isWaiting;
    private double nextLogin;
    private bool isInheritUsed;

    public event Action? EnterGameClicked;

    public event Action? OnSwitchAccount;

    public event Action? OnCarryOnAccount;

    public event Action? OnLoginClicked;

    /// <summary>
    /// Restores the previous account. Call this when the player closes the account selection without choosing an account. Null if no account was
    /// signed in.
    /// </summary>
    public Action? KeepAccount { get; private set; }

    /// <summary>Whether the player is logging in because they have just transferred an account from an old server.</summary>
    public bool InheritCheck { get; private set; }

    private static LoginData Login => LoginData.Instance;

    /// <summary>Shows the selected server and the button to enter it.</summary>
    public void ShowInfo()
    {
        SetCarryOnBtnState();
        if (Login.CurrentServer is { } server)
        {
            ServerName.Text = $"{ServerLook.Number(server)}  {server.Name}";
            ServerStateLabel.Text = ServerLook.State(server.Status);
        }

        WorldButton.Disabled = Login.CurrentServer == null;
        InfoUI.Active = true;
    }

    /// <summary>Hides the selected server until an account is signed in again.</summary>
    public void ForgetAccount()
    {
        KeepAccount = null;
        InfoUI.Active = false;
    }

    public void AutoShowServerInfo()
    {
        ShowInfo();
        MenuManager.Instance.showPage(Const.Menu.PAGE_SERVERLIST);
    }

    public void AutoEnterGame()
    {
        ShowInfo();
        DoEnterGame();
    }

    public void SetInheritIsUsed(bool isUsed)
    {
        isInheritUsed = isUsed;
        SetCarryOnBtnState();
    }

    public void SetInheritCheck(bool check) => InheritCheck = check;

    public void ShowWaitUI(string content)
    {
        WaitUI.TextLabel.Text = content;
        isWaiting = true;
        WaitUI.Node.Active = !LoginButton.Node.Active;
    }

    public void HideWaitUI()
    {
        isWaiting = false;
        WaitUI.Node.Active = false;
    }

    public void OnLoginSuccess()
    {
        if (!PlatformUtils.ShowLoginButton())
            return;
        LoginButton.Node.Active = false;
        WaitUI.Node.Active = isWaiting;
    }

    protected override void _init()
    {
        WorldButton.Click.Set(DoEnterGame);
        LogoutButton.Click.Set(SwitchAccount);
        KoreaLogoutButton.Click.Set(SwitchAccount);
        CarryOnBtn.Click.Set(() => OnCarryOnAccount?.Invoke());
        LoginButton.Click.Set(StartLogin);
        NotifyConfirmButton.Click.Set(GameWindow.Close);
        Open(ChangeServerButton, Const.Menu.PAGE_SERVERLIST);
        Open(SettingButton, Const.Menu.PAGE_QUALITYUIPANEL);
        Open(AnnounmentButton, Const.Menu.PAGE_NOTICE);
        Open(LogButton, Const.Menu.PAGE_LOG_PANEL_UI);
        Open(VietNamBtn, Const.Menu.PAGE_VIETNAM_WARNING);
        Login.OnCurrentServerChanged += ShowInfo;
        Dress();
    }

    protected override void _release() => Login.OnCurrentServerChanged -= ShowInfo;

    private static void Open(Button button, string page) => button.Click.Set(() => MenuManager.Instance.showPage(page));

    /// <summary>Shows the widgets that belong to this edition of the game (for example the Korean one), and hides the others.</summary>
    private void Dress()
    {
        var isKorea = PlatformUtils.IsKorea();
        InfoUI.Active = ErrorUI.Active = WaitUI.Node.Active = false;
        LogButton.Node.Active = !isKorea && !PlatformUtils.DisableLogConfig() && !RemoteConfig.Instance.GetBool(RemoteConfigNames.DISABLE_LOG, false);
        AnnounmentButton.Node.Active = SettingButton.Node.Active = LogoutButton.Node.Active = !isKorea;
        KoreaLogoutButton.Node.Active = isKorea;
        LoginButton.Node.Active = PlatformUtils.ShowLoginButton();
        VietNamBtn.Node.Active = PlatformUtils.IsVietnam();
        LogoTexture.Texture = PlatformUtils.GetLogoTexture();
        Letters.Active = LogoTexture.Texture == null;
        LogoTexture.Enabled = !Letters.Active;
        BgTexture.Texture = StreamingAssets.GetTexture("LoginBg.png");
        BgTexture.Node.Active = BgTexture.Texture != null || LoginUIVideo.ShouldEnabled();
        Video.Init();
        SetCarryOnBtnState();
    }

    private void SetCarryOnBtnState() => CarryOnBtn.Node.Active = !isInheritUsed && PlatformUtils.CanCarryOn();

    /// <summary>Enters the selected server, unless it is closed or doesn't accept new players.</summary>
    private void DoEnterGame()
    {
        if (Login.CurrentServer is not { } server)
            return;
        if (server.Status == LoginData.ServerStatus.Maintenance)
        {
            MenuHelper.ShowChatTooFastIndicator(ServerLook.WhyClosed(server));
            return;
        }

        if (server is { RoleId: <= 0, CanPermission: false })
        {
            Tip.Say("LOC_LOGIN_START_CAN_PRE");
            return;
        }

        Preferences.Set(LoginData.RECENT_SERVER, server.Id);
        EnterGameClicked?.Invoke();
    }

    /// <summary>
    /// Opens the account selection, unless a login is in progress. If two logins ran at the same time, the game would mix up the server's replies.
    /// </summary>
    private void SwitchAccount()
    {
        if (isWaiting)
            return;
        KeepAccount = InfoUI.Active ? FakeSDK.Remember() + OnLoginSuccess + ShowInfo : null;
        InfoUI.Active = false;
        LoginButton.Node.Active = PlatformUtils.ShowLoginButton();
        OnSwitchAccount?.Invoke();
    }

    /// <summary>Starts the login. Further taps are ignored for a moment, because players tap again if nothing happens at once.</summary>
    private void StartLogin()
    {
        if (Time.RealNow < nextLogin)
            return;
        nextLogin = Time.RealNow + LoginPause;
        OnLoginClicked?.Invoke();
    }
}
