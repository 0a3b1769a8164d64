/*
 * Connects the account buttons to the platform SDK, the login data and the server. OnWake sets the
 * click handlers and decides by platform flags and edition which buttons exist for the player;
 * Refresh fills in the player's data and the state of the links. Google and Facebook links go
 * through Bind, which needs the platform's answer first and then the server's. The partner link is
 * only started here, and OnUpdate polls for its result.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Startup;
using Hufu.Game.Ui;
using Onlineproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Common;

/// <summary>
/// Shows the player's account and its links to external accounts, and lets the player log out. Which options are available depends on the edition.
/// </summary>
public sealed class SettingsAccountPage : SubPanel
{
    private const string Google = "GOOGLE";
    private const string Facebook = "FACEBOOK";

    public Image PlayerHead;
    public Label PlayerNameLabel;
    public Label SernerNameLabel;
    public Label PlayerIDLabel;
    public Button GoogleButton;
    public Label GoogleState;
    public Button FacebookButton;
    public Label FacebookState;

    /// <summary>Links a guest's game to an account on the partner's platform. Only shown to players who have signed in as guests.</summary>
    public Button WevroBindButton;

    public Label WevroState;
    public Button LogoutButton;
    public Button DiscardAccountButton;
    public Button AchButton;
    public Button JPUserCenterButton;
    public Button JPCustomerButton;

    /// <summary>Contains the buttons for the services of the Korean edition. They are copies of <see cref="Template"/>.</summary>
    public Grid Grid;

    public Button Template;

    private static PlatformSDK Platform => PlatformSDK.Instance;

    private static LoginData Login => LoginData.Instance;

    /// <summary>
    /// The platform returns its data as text, so any value other than exactly "true" counts as not
    /// linked.
    /// </summary>
    private static bool IsBoundOnPartner => Platform.GetData("isAlreadyBindWevro") == "true";

    protected override void OnWake()
    {
        GoogleButton.Click.Set(() => Bind(Google));
        FacebookButton.Click.Set(() => Bind(Facebook));
        WevroBindButton.Click.Set(static () => Platform.OnEvent("SDKBindAccount"));
        LogoutButton.Click.Set(GameInitializer.BackToSelectServer);
        // Only leads back to the login screen. The request that deletes an account is sent by
        // Discard.
        DiscardAccountButton.Click.Set(static () => GameInitializer.LogoutToLoginUI(force: false));
        AchButton.Click.Set(static () => Platform.Open("AchievementsUI"));
        JPUserCenterButton.Click.Set(static () => Platform.OnEvent("onClickOpenSDKUserCenter"));
        JPCustomerButton.Click.Set(static () => Platform.OnEvent("onClickOpenSDKCustomerService"));
        GoogleButton.Node.Active = FacebookButton.Node.Active = Platform.CheckFlag(PlatformSDK.FlagType.ACCOUNT_LINKS);
        AchButton.Node.Active = Platform.CheckFlag(PlatformSDK.FlagType.ACHIEVEMENTS);
        JPUserCenterButton.Node.Active = JPCustomerButton.Node.Active = PlatformUtils.IsJapan();
        // Must follow the lines that show or hide the buttons, so that the grid arranges them by
        // their final visibility.
        AchButton.Node.Parent!.Get<Grid>()!.Reposition();
        Grid.Node.Active = PlatformUtils.IsKorea();
        // MakeServices adds new copies without removing earlier ones, so a second call would
        // double the buttons.
        if (Grid.Node.Active)
            MakeServices();
    }

    protected override void Refresh()
    {
        // The icon is delivered through a callback, and the image may no longer exist by then.
        ResourceManager.getPlayerIcon(Player.PlayerIcon, icon => PlayerHead.Alive()?.Texture = icon);
        PlayerNameLabel.Text = Player.PlayerName;
        SernerNameLabel.Text = Login.CurrentServer is { } server ? $"{ServerLook.Number(server)}  {server.Name}" : "";
        PlayerIDLabel.Text = Util.Fill("LOC_UI_SETTINGS_PLAYER_ID", Player.PlayerId);
        ShowBindings();
        // Needs all three: the partner's platform, a guest login and a remote configuration that
        // doesn't set IsAuditColseFunction.
        WevroBindButton.Node.Active = PlatformUtils.IsTolvanWevroPlatform() && Platform.GetData("SDKLoginType") == "visitor" && !RemoteConfig.Instance.IsAuditColseFunction;
        ShowPartnerBinding();
    }

    /// <summary>Checks in every frame whether a guest has linked an account, since the platform doesn't report it.</summary>
    protected override void OnUpdate()
    {
        // The disabled button marks the link as found, which ends the polling until Refresh finds
        // it missing again. A hidden button is not polled at all.
        if (WevroBindButton.Node.Active && !WevroBindButton.Disabled)
            ShowPartnerBinding();
    }

    private void ShowPartnerBinding()
    {
        WevroBindButton.Disabled = IsBoundOnPartner;
        WevroState.Text = Util._T(IsBoundOnPartner ? "LOC_SETTINGS_PARTNER_BOUND" : "LOC_SETTINGS_PARTNER_BIND");
    }

    private void ShowBindings()
    {
        Show(GoogleButton, GoogleState, Google);
        Show(FacebookButton, FacebookState, Facebook);

        static void Show(Button button, Label state, string kind)
        {
            // Login holds the known links. A linked account disables its button, which prevents a
            // second attempt, and the text follows from the same state.
            button.Disabled = Login.HasAccountBinded(kind);
            state.Text = Util._T(button.Disabled ? "LOC_UI_SETTING_ACCOUNT_BIND" : "LOC_UI_SETTING_ACCOUNT_NO_BIND");
        }
    }

    /// <summary>
    /// Links an external account in two steps. The platform signs the player in and returns a user
    /// ID and a token, which are then sent to the server. AddAccountBinding records the link in
    /// Login, where ShowBindings reads it to update both buttons.
    /// </summary>
    private void Bind(string kind)
    {
        MenuHelper.ShowWaiting();
        Platform.Bind(kind, (error, uid, _, token) =>
        {
            // Comes before the check for errors, so that the waiting display also disappears when
            // the platform reports a failure.
            MenuHelper.HideWaiting();
            // An empty text means success. After an error nothing is sent to the server, and the
            // buttons keep their state.
            if (error.Length > 0)
            {
                MenuHelper.ShowMessageBoxPage(Util._T("LOC_ERROR_BIND_ACCOUNT_ERROR"));
                return;
            }

            this.Ask(MessageId.CSBindAccount, new CSBindingAccount { SourceNumber = uid, Session = token }, ShowBindings, told: () => Login.AddAccountBinding(kind));
        });
    }

    private void MakeServices()
    {
        (string Caption, Action Open)[] services =
        [
            ("LOC_UI_SETTING_GAME_NOTICE", static () => MenuManager.Instance.showPage(PAGE_NOTICE)),
            ("LOC_UI_SETTING_FORUM", static () => Platform.Open("ForumUI")),
            ("LOC_UI_SETTING_DISCARD_ACCOUNT", Discard),
            ("LOC_UI_SETTING_ACCOUNT_SERVICE", AskForAccountService),
            ("LOC_UI_SETTING_TOS", static () => Platform.Open("TOS")),
            ("LOC_UI_SETTING_PIC", static () => Platform.Open("PIC")),
            ("LOC_UI_SETTING_OFFICIAL_SITE", static () => Machine.OpenBrowser(RemoteConfig.Instance.GetString(RemoteConfigNames.OFFICIAL_SITE_URL) ?? "")),
        ];
        foreach (var (caption, open) in services)
        {
            // The copy is activated explicitly, so the template itself can stay hidden in the
            // grid.
            var button = Template.Node.Clone(Grid.Node);
            button.Active = true;
            button.GetInChildren<Label>()!.Text = Util._T(caption);
            Events.Of(button).Click.Set(open);
        }

        // Runs once after the loop, when all copies are in place.
        Grid.Reposition();
    }

    /// <summary>
    /// Deletes the player's account after a confirmation. This is only possible if the account is linked to an external one, which proves who the
    /// player is.
    /// </summary>
    private void Discard()
    {
        // One of the two links is enough. Without any, the player only sees a tip and no request
        // is sent.
        if (!Login.HasAccountBinded(Google) && !Login.HasAccountBinded(Facebook))
        {
            Tip.Say("LOC_UI_FONT_DISABLE_DISCARD");
        }
        else
        {
            // The logout is passed as the handler of the server request, so declining the question
            // leaves the player logged in.
            MenuHelper.Confirm(Util._T("LOC_UI_SETTING_DISCARD_ACCOUNT_HINT_STR"), () =>
                MenuManager.Instance.Ask(MessageId.CSDiscardAccount, null, static () => GameInitializer.LogoutToLoginUI(force: false)));
        }
    }

    /// <summary>
    /// The service receives the player's ID as text and the full name, not the PlayerName shown on
    /// this page.
    /// </summary>
    private static void AskForAccountService() => MenuHelper.Confirm(Util._T("LOC_UI_SETTINGS_ACCOUNT_SERVICE_CONFIRM"), static () =>
        Platform.Open("AccountService", new Dictionary<string, string> { ["playerId"] = $"{Player.PlayerId}", ["playerName"] = Player.PlayerFullName }));
}
