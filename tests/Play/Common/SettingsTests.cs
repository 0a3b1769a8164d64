/*
 * Drives the settings page as a player would, from the mini map's button to the login screen. What
 * the page offers depends on flags in the platform data, so a test sets them before it opens the
 * page. Checks go three ways: to the buttons on the page, to the stored settings, and to the
 * account kept by the local server. Logging out or closing the account ends at the login page, so
 * those steps come last.
 */
using CommonEnum;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Settings;
using Hufu.Game.Startup;
using Hufu.LocalServer;
using Hufu.Pages.Common;
using Hufu.Pages.Main;
using Hufu.Play.Tests.Teams;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Common;

/// <summary>Tests the settings page: notifications, the account, and leaving the game.</summary>
public sealed class SettingsTests : TeamJourney
{
    private const string Page = PAGE_SETTINGS;
    private const string Question = PAGE_MESSAGEBOX_CONFIRM;
    private const string Korean = "IsKorea";

    [Fact]
    public void The_master_switch_grays_the_others_and_the_account_binds_logs_out_and_changes_servers()
    {
        // The flags must be set before the page opens. Without them the Google, Facebook and
        // achievement buttons are inactive, as the desktop test shows.
        foreach (var service in (string[])[PlatformSDK.FlagType.ACCOUNT_LINKS, PlatformSDK.FlagType.ACHIEVEMENTS, PlatformSDK.FlagType.NOTIFICATIONS])
            PlatformSDK.Instance.SetData(service, "1");
        var page = Open();
        Keep("settings-account");
        var account = PlayedGame.Find<SettingsAccountPage>(Page);
        Assert.Equal((true, false, false), (account.GoogleButton.Disabled, account.FacebookButton.Disabled, account.Grid.Node.Active));
        // The attempt to bind fails with a message, and the button must stay usable for another
        // try.
        Tap(account.FacebookButton);
        game.See(Util._T("LOC_ERROR_BIND_ACCOUNT_ERROR"));
        Back(PAGE_MESSAGEBOX);
        Assert.False(account.FacebookButton.Disabled);

        Tap(page.Tabs[1]);
        // This tap turns the master switch off. The tap on the time switch that follows must then
        // change nothing; after the master switch is on again, the same tap sets the push setting
        // to true.
        Tap(page.PushButton.Collider);
        Keep("settings-game");
        Assert.Equal((true, false), (page.PushTime.Close.Active, SettingManager.Instance.GetPushSetting(PushType._0To8)));
        Tap(page.PushTime.Collider);
        Assert.True(page.PushTime.Close.Active);
        Tap(page.PushButton.Collider);
        Tap(page.PushTime.Collider);
        Assert.True(SettingManager.Instance.GetPushSetting(PushType._0To8));

        Tap(page.Tabs[0]);
        PlayedGame.Tap(account.LogoutButton.Node);
        game.Until(static () => LoginUI.Instance != null);
        game.See(Util._T("LOC_UI_SERVER_LIST_TITLE"));
    }

    [Fact]
    public void Who_logs_out_is_asked_who_he_is_and_a_desktop_has_no_switches_for_notifications()
    {
        var page = Open();
        Tap(page.Tabs[1]);
        Keep("settings-game-desktop");
        Assert.True(page.MusicBtn.Node.ActiveInTree && !page.PushButton.Node.ActiveInTree && !page.PushItems[0].Node.ActiveInTree);
        Tap(page.Tabs[0]);
        var account = PlayedGame.Find<SettingsAccountPage>(Page);
        Keep("settings-desktop");
        Assert.DoesNotContain([account.GoogleButton, account.FacebookButton, account.AchButton], static button => button.Node.Active);
        PlayedGame.Tap(account.DiscardAccountButton.Node);
        game.See(Util._T("LOC_UI_ACCOUNT_GUEST"));
    }

    [Fact]
    public void The_Korean_edition_has_seven_services_and_closes_only_accounts_that_are_bound()
    {
        PlatformSDK.Instance.SetData(Korean, "1");
        var opened = "";
        // Catches the address instead of opening a browser, and reports success when the address
        // isn't empty.
        Machine.Browser = address => (opened = address.AbsoluteUri).Length > 0;
        PlayedGame.Escape();
        Tap(game.Await<QuitUI>(PAGE_QUIT).LinkButton);
        Keep("quit-korean");
        Assert.StartsWith("http", opened, StringComparison.Ordinal);
        Back(PAGE_QUIT);
        Open();
        // The flag is on while the quit page and the settings page open, and is cleared before the
        // buttons are counted.
        PlatformSDK.Instance.SetData(Korean, "");
        Keep("settings-korean");
        var buttons = PlayedGame.Find<SettingsAccountPage>(Page).Grid.Node.Children.Where(static button => button.Active).ToList();
        Assert.Equal(7, buttons.Count);
        // Emptied so that the address caught on the quit page can't satisfy the next check.
        opened = "";
        Tap(buttons[6]);
        Assert.StartsWith("http", opened, StringComparison.Ordinal);
        Tap(buttons[4]);
        Keep("settings-terms");
        Back(PAGE_HELPPOPUPS);

        // The same button is tried twice: with no bindings it refuses with a message, with one
        // binding it asks for confirmation and then closes the account.
        LoginData.Instance.SetAccountBindings([]);
        Refused(buttons[2], "LOC_UI_FONT_DISABLE_DISCARD");
        LoginData.Instance.SetAccountBindings(["GOOGLE"]);
        Tap(buttons[2]);
        game.Await(Question);
        game.Tap("YesButton");
        game.Until(static () => LoginUI.Instance != null);
        game.Settle();
        Keep("settings-closed");
        // Reads the account from the server's side, since reaching the login page alone would also
        // fit a plain logout.
        Assert.NotEqual(0, (int)Look(static ruler => ruler.Realm.Accounts.Open(SampleNames.Ruler).DiscardStatus));
    }

    /// <summary>
    /// Needs the main screen with its mini map, where the settings button is.
    /// </summary>
    private SettingsUI Open()
    {
        Tap(PlayedGame.Find<MiniMapUI>(PAGE_MINI_MAP).SettingButton);
        return game.Await<SettingsUI>(Page);
    }
}
