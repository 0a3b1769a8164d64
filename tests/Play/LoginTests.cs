/*
 * Plays the start of the program up to the login page and the entry into the world, including
 * refusals, closed servers and lost connections. Each test has its own game and prepares faults
 * through the Interference of the local servers, usually before the Start that should meet them.
 * Calling Start again stands for another launch, and what the client has stored decides who is
 * signed in then. Tests with passwords go through SignIn, which only sends the form, so the caller
 * must wait for the outcome.
 */
using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Platform;
using Hufu.Game.Startup;
using Hufu.Game.Startup.Accounts;
using Hufu.Game.Startup.Platform;
using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Hufu.Protocol;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Tests the way from the start of the program into the game, and everything that can go wrong on it.</summary>
public sealed class LoginTests : IDisposable
{
    private readonly PlayedGame game = new();

    private static LoginData Login => LoginData.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_first_start_asks_who_plays_and_the_second_remembers_without_telling()
    {
        game.Start();
        game.Tap("GuestButton");
        game.See("Red Cliffs");
        var session = Login.AutoSession;
        Assert.NotEmpty(session);
        // The session must not stand in readable form in any file of the data folder.
        Assert.DoesNotContain(Directory.EnumerateFiles(Machine.DataFolder, "*", SearchOption.AllDirectories), file => File.ReadAllText(file).Contains(session));

        // Forget the server, so that the later wait for one can only be met by the second start.
        Login.CurrentServer = null;
        game.Start();
        var began = Time.RealNow;
        PlayedGame.Step(5);
        PlayedGame.Tap(0, 0);
        game.Until(static () => Scenes.FindComponent<UpdaterUI>() != null);
        // The updater must appear between 3.3 and 3.7 seconds after the start, with a tap on the
        // screen in the meantime.
        Assert.Equal(3.5, Time.RealNow - began, 0.2);
        game.Until(static () => Login.CurrentServer != null);
        game.See("Enter the realm");
        // The remembered guest gets a new session, and the page that asks who plays doesn't come
        // up.
        Assert.NotEqual(session, Login.AutoSession);
        Assert.False(PlayedGame.Sees("Play as a guest"));
        game.Enter();
        game.UntilMainScreen();
    }

    /// <summary>The game must start even if it can't change some of its files, for example because another program has locked them.</summary>
    [Fact]
    public void Files_that_are_out_of_reach_keep_nobody_from_playing()
    {
        // .NET can't delete a file whose name isn't valid text.
        const string AddUndeletableFile = "printf x > \"$1/$(printf '\\377')\"";

        game.Start();
        game.Tap("GuestButton");
        game.See("Red Cliffs");
        // This is the folder that a start clears away, as the test of unknown servers' updates
        // shows. Here something in it resists.
        var old = Directory.CreateDirectory(Path.Combine(Utility.AllDownloadsPath, Utility.GetPlatformName)).FullName;
        using (Hold(Path.Combine(Machine.DataFolder, "version")))
        using (Hold(Path.Combine(Machine.DataFolder, "key")))
        using (Hold(Path.Combine(old, "held")))
        {
            // On Unix an open file can still be deleted, so the held file alone wouldn't keep the
            // folder from being removed.
            RunOnUnix(AddUndeletableFile, old);
            try
            {
                game.Start();
                game.See("Enter the realm");
                // The old downloads are still there, so the client must fall back on its internal
                // files only.
                Assert.True(AssetBundleManager.UseInternalOnly);
            }
            finally
            {
                // Remove the folder with the shell even if the test fails, because .NET can't
                // delete the file with the invalid name.
                RunOnUnix("rm -r \"$1\"", old);
            }
        }

        game.Forgive("used by another process");
        game.Forgive(old);

        // Creates the file if it's missing and shares it with nobody, so the client can't open it
        // until the stream is disposed.
        static FileStream Hold(string path) => new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);

        static void RunOnUnix(string script, string folder)
        {
            if (OperatingSystem.IsWindows())
                return;
            // The second "sh" becomes $0 of the script, so the folder arrives as $1.
            using var shell = Process.Start("sh", ["-c", script, "sh", folder]);
            shell.WaitForExit();
        }
    }

    [Fact]
    public void The_guest_of_this_machine_comes_back_whoever_played_in_between()
    {
        game.Start();
        game.Tap("GuestButton");
        game.Enter();
        // Wait for the loading to begin before waiting for its end. Otherwise the second wait
        // could succeed before the loading has started.
        game.Until(static () => LevelLoader.IsLoadingLevel);
        game.Until(static () => !LevelLoader.IsLoadingLevel);
        game.Settle();
        var guest = GameInitializer.UserId;

        game.Start(SampleNames.Ruler);
        // A start with a given account must not replace the remembered guest, whom the next plain
        // start brings back.
        Assert.Equal(SampleNames.Ruler, Entering());
        game.Start();
        Assert.Equal(guest, Entering());

        game.Tap("LogoutButton");
        SignIn("anna", "secret");
        Assert.Equal("anna", Entering());
        game.Start();
        Assert.Equal("anna", Entering());

        game.Tap("LogoutButton");
        // The first sign-in created the account with the password "secret", so another password
        // must be refused.
        SignIn("anna", "a guess");
        game.See("This account has another password");
        game.Settle();
        PlayedGame.Keep("wrong-password");
        PlayedGame.Escape();
        // The first tap only brings up a request to tap again, and the second one signs the guest
        // in.
        game.Tap("GuestButton");
        game.See("Tap again");
        game.Tap("GuestButton");
        Assert.Equal(guest, Entering());

        // Start without the client's own data. The client still finds the guest account, because the account is in the save file of the servers.
        Machine.DataFolder = PlayedGame.EmptyFolder();
        game.Start();
        Assert.Equal(guest, Entering());

        // Play on the servers of another machine. There, another player already uses the name of the guest account. The client therefore creates a
        // second guest account with a new name. The client remembers both accounts: the first one for its own servers, the second one for all other
        // servers.
        StartWithOtherServers();
        game.Tap("GuestButton");
        var otherGuest = Entering();
        Assert.NotEqual(guest, otherGuest);
        // Without a session the client has to find the right account by the names it remembers.
        Login.AutoSession = "";
        game.Start();
        Assert.Equal(guest, Entering());
        StartWithOtherServers();
        Assert.Equal(otherGuest, Entering());

        void StartWithOtherServers()
        {
            // Simulate the servers of another machine. There, the guest's name already belongs to another player.
            game.World.Arrange(realm => realm.Accounts.Open(guest).Lock = AccountLock.Make("another machine's key"));
            Login.AutoSession = "";
            game.Start();
            // Cleared after the start and before the guest is chosen, so that the client doesn't
            // take these servers for its own.
            OwnRealm.Current = null;
        }

        // Waits until the login page shows the account and the button to the world is enabled. An
        // earlier look at UserId could still return the previous player.
        string Entering()
        {
            game.Until(static () => LoginUI.Instance is { InfoUI.Active: true, WorldButton.Disabled: false });
            return GameInitializer.UserId;
        }
    }

    [Fact]
    public void A_failed_login_shows_its_error_and_can_be_repeated_without_typing_the_password_again()
    {
        game.World.Interference.Refuse(MessageId.CSLoginSignReq, ErrorCode.DataError);
        game.Start();
        SignIn("anna", "secret");
        game.See(Const.GetErrorCodeLoc((int)ErrorCode.DataError));
        // The refusal is lifted with NoError before the message is closed, because closing it
        // repeats the login with the name and password already given.
        game.World.Interference.Refuse(MessageId.CSLoginSignReq, ErrorCode.NoError);
        game.Tap("ButtonOK");
        game.See("Enter the realm");
        Assert.Equal("anna", GameInitializer.UserId);
        Assert.False(FakeSDK.Instance!.Node.Active);

        // If the server refuses an account name, the player can sign in with another one.
        game.Tap("LogoutButton");
        game.World.Interference.Refuse(MessageId.CSLoginSignReq, ErrorCode.SourceAccountIllegal);
        SignIn("berta", "secret");
        game.See(Const.GetErrorCodeLoc((int)ErrorCode.SourceAccountIllegal));
        game.World.Interference.Refuse(MessageId.CSLoginSignReq, ErrorCode.NoError);
        game.Tap("ButtonOK");
        SignIn("anna", "secret");
        game.See("Enter the realm");
    }

    [Fact]
    public void Updates_of_unknown_servers_go_and_those_of_known_ones_stay()
    {
        game.Start();
        game.Until(static () => FakeSDK.Instance is { Node.Active: true });
        // The first folder lies directly under the downloads and the second one under a subfolder.
        // Only the first one may disappear at the next start.
        var unknown = Path.Combine(Utility.AllDownloadsPath, Utility.GetPlatformName);
        var known = Path.Combine(Utility.AllDownloadsPath, "other", Utility.GetPlatformName);
        Directory.CreateDirectory(unknown);
        Directory.CreateDirectory(known);
        game.Start();
        game.Until(static () => FakeSDK.Instance is { Node.Active: true });
        Assert.Equal((false, true), (Directory.Exists(unknown), Directory.Exists(known)));
    }

    [Fact]
    public void An_account_with_a_password_is_no_guest_even_if_its_name_looks_like_one()
    {
        game.Start();
        // The name resembles that of a guest, so only the password shows that the account belongs
        // to a named player.
        SignIn("rand777777", "secret");
        game.Enter();
        game.UntilMainScreen();
        game.Start();
        game.See("Enter the realm");
        Assert.Equal("rand777777", GameInitializer.UserId);
        game.Tap("LogoutButton");
        game.Until(static () => FakeSDK.Instance is { Node.Active: true });
        // After the logout the form for name and password must be open, not the first page with
        // the choice of playing as a guest.
        Assert.True(FakeSDK.Instance!.Account.UserLogin.Node.Active);
        game.Tap("BackButton");
        game.Tap("GuestButton");
        game.See("Tap again");
        game.Tap("GuestButton");
        game.See("Enter the realm");
        // The guest button must lead to a different account and not take over the one with the
        // password.
        Assert.NotEqual("rand777777", GameInitializer.UserId);
    }

    [Fact]
    public void A_player_of_an_older_version_is_asked_for_his_password_though_his_name_begins_like_a_guests()
    {
        // Write the stored name and password directly, as there is no sign-in that would leave
        // them in this form. "randy" begins with "rand" like the name in the test above.
        Preferences.Set(FakeSDK.USER_NAME_STRING, "randy");
        Preferences.Set(FakeSDK.PASSWORD_STRING, "a digest");
        game.Start();
        game.Until(static () => FakeSDK.Instance is { Node.Active: true });
        Assert.Equal("randy", FakeSDK.Instance!.Account.UserLogin.UserNameInput.Value);
    }

    [Fact]
    public void Beside_the_version_stands_whose_work_the_game_is_made_with()
    {
        game.Start(SampleNames.Ruler);
        game.See("Enter the realm");
        game.Tap("CreditsButton");
        game.Await(PAGE_CREDITS);
        Assert.All(["Delapouite", "CC BY 3.0", "SIL OPEN FONT LICENSE"], text => Assert.True(PlayedGame.Sees(text), text));
        PlayedGame.Escape();
        game.AwaitGone(PAGE_CREDITS);
    }

    [Theory]
    [InlineData(SampleNames.Banned, "ButtonOK")]
    [InlineData(SampleNames.Deleted, "Ok")]
    public void A_refused_account_is_told_why_and_may_choose_another(string account, string button)
    {
        game.Start(account);
        game.Tap(button);
        game.See("Play as a guest");
        // The server list must not keep any role of the refused account.
        Assert.DoesNotContain(Login.ServerInfos, static server => server.RoleId > 0);
    }

    [Fact]
    public void Who_has_asked_to_delete_his_account_must_answer_once_whether_to_keep_it()
    {
        game.Start(SampleNames.Leaving);
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        // The back key must not count as an answer: the question has to be still open for the tap
        // on its YesButton.
        PlayedGame.Escape();
        game.Settle();
        game.Tap("YesButton");
        game.Enter();
        game.Until(static () => LevelLoader.IsLoadingLevel);
        game.Until(static () => !LevelLoader.IsLoadingLevel);
        game.Settle();
        // Look needs a player who exists on the server, so the status of the leaving account is
        // read through the ruler's realm.
        Assert.Equal(0, game.World.Look(SampleNames.Ruler, static ruler => (int)ruler.Realm.Accounts.Open(SampleNames.Leaving).DiscardStatus));
    }

    [Fact]
    public void Maintenance_that_begins_behind_a_login_error_is_announced_after_it()
    {
        var servers = game.World.Interference;
        servers.Refuse(MessageId.ReqServerList, ErrorCode.DataError);
        game.Start(SampleNames.Ruler);
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        // Maintenance begins while the error box is still open. The notice may only appear after
        // the boxes before it have been answered.
        servers.IsMaintenance = true;
        servers.Notification = "Back at noon";
        game.Tap("YesButton");
        game.Settle();
        game.Tap("Ok");
        game.See("Back at noon");
    }

    [Theory]
    [InlineData(true, "Back at noon")]
    [InlineData(false, "Opens the day after tomorrow")]
    public void Closed_servers_say_when_they_open(bool isMaintenance, string notification)
    {
        game.World.Interference.IsMaintenance = isMaintenance;
        // During maintenance the opening lies two days in the past, so only the maintenance closes
        // the servers. In the other case only the opening date, two days ahead, does.
        game.World.Interference.OpensAt = DateTime.Now.AddDays(isMaintenance ? -2 : 2);
        game.World.Interference.Notification = notification;
        game.Start(SampleNames.Ruler);
        game.See(notification);
        Assert.False(PlayedGame.Sees("Enter the realm"));
    }

    [Fact]
    public void A_server_that_does_not_run_is_not_entered()
    {
        game.World.Servers.Single(static server => server.Name == "White Emperor").IsRunning = false;
        game.Start(SampleNames.Ruler);
        game.See("Enter the realm");
        // Choose the server directly, so that the button to the world is tried with a server that
        // is down.
        Login.CurrentServer = Login.ServerInfos.Single(static server => server.Name == "White Emperor");
        Assert.Equal(LoginData.ServerStatus.Maintenance, Login.CurrentServer.Status);
        game.Tap("WorldButton");
        game.Settle();
        Assert.False(LevelLoader.IsLoadingLevel);
        PlayedGame.Keep("closed-server");
    }

    [Fact]
    public void The_operators_news_can_be_read()
    {
        game.Start(SampleNames.Ruler);
        game.See("Enter the realm");
        game.Tap("AnnounmentButton");
        game.See("This realm lives on your own machine");
        game.Tap("TabTemplate");
        game.See("Raise your headquarters first");
    }

    [Fact]
    public void A_player_in_need_sends_his_log()
    {
        game.Start(SampleNames.Ruler);
        game.See("Enter the realm");
        game.Tap("LogButton");
        game.Tap("UploadLogButton");
        // The log must have reached the server before its text is checked. Afterwards the client
        // shows the path of its own log.
        game.Until(() => game.World.UploadedLogs.Count > 0);
        var log = game.World.UploadedLogs[0];
        Assert.Contains("Log Start", log.Text);
        game.See(LogSystem.GetLogPath);
        game.Settle();
    }

    [Fact]
    public void A_lost_connection_is_handled_once_however_often_the_login_was_repeated()
    {
        var breaks = 0;
        // Counts the log lines that report a break. If each login left another handler behind, one
        // break would be reported several times.
        void Count(LogLine line) => breaks += line.Text.StartsWith("connection break", StringComparison.Ordinal) ? 1 : 0;
        game.World.Interference.IsMaintenance = true;
        game.Start(SampleNames.Ruler);
        for (var attempt = 0; attempt < 2; attempt++)
        {
            game.Tap("Ok");
            // Stays true in the first round and becomes false in the second, so the login fails
            // once more before it succeeds.
            game.World.Interference.IsMaintenance = attempt == 0;
            game.Tap("NoButton");
        }

        game.See("Enter the realm");
        // Count only from here on, so that nothing from the repeated logins is included.
        Log.Written += Count;
        game.World.DropClients();
        game.Until(() => breaks > 0);
        // Wait until the login page is back before counting, so that a late second report would be
        // noticed too.
        game.See("Enter the realm");
        Log.Written -= Count;
        Assert.Equal(1, breaks);
        game.Forgive("[NetConnection]");
    }

    [Fact]
    public void A_refused_entry_can_be_tried_again()
    {
        game.World.Interference.Refuse(MessageId.ReqEnterGame, ErrorCode.DataError);
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.Tap("Ok");
        game.World.Interference.Refuse(MessageId.ReqEnterGame, ErrorCode.NoError);
        // Let the game return to rest on the login page before entering again, now without the
        // refusal.
        game.Settle();
        game.Enter();
        game.UntilMainScreen();
        game.Forgive("enter game error");
    }

    [Fact]
    public void Nothing_happens_when_the_player_enters_without_a_chosen_server()
    {
        game.Start(SampleNames.Ruler);
        game.See("Enter the realm");
        var screen = LoginUI.Instance!;
        var server = Login.CurrentServer;
        var entries = 0;
        screen.EnterGameClicked += () => entries++;
        Login.CurrentServer = null;
        // Neither the automatic entry nor the button may raise the event while no server is
        // chosen.
        screen.AutoEnterGame();
        game.Tap("WorldButton");
        Assert.Equal(0, entries);

        Login.CurrentServer = server;
        game.Tap("WorldButton");
        // One entry after the server is back shows that the counter works, which gives the 0 above
        // its meaning.
        Assert.Equal(1, entries);
        game.Until(static () => LevelLoader.IsLoadingLevel);
        // Cut the connection while the world is still loading. The client must turn back to the
        // login level.
        game.World.DropClients();
        game.Until(static () => LevelLoader.Instance.LoadingLevelName == "Login");
        game.See("Enter the realm");
        game.Forgive("[NetConnection]");
    }

    [Fact]
    public void Closing_the_pages_of_accounts_keeps_the_player_signed_in()
    {
        game.Start();
        game.Until(static () => FakeSDK.Instance is { Node.Active: true });
        var pages = FakeSDK.Instance!;
        // Nobody is signed in yet, so there is nothing to go back to and no button to close the
        // page.
        Assert.False(pages.Account.CloseButtons[0].Node.Active);
        game.Tap("GuestButton");
        game.See("Enter the realm");
        var guest = GameInitializer.UserId;
        // The back key, the close button and a tap at (-900, -500) must all close the pages
        // without signing the guest out.
        Action[] ways = [PlayedGame.Escape, () => PlayedGame.Tap(pages.Account.CloseButtons[0].Node), static () => PlayedGame.Tap(-900, -500)];
        foreach (var leave in ways)
        {
            LookAtAccounts();
            leave();
            game.See("Enter the realm");
            Assert.False(pages.Node.Active);
        }

        LookAtAccounts();
        game.World.Interference.Refuse(MessageId.CSLoginSignReq, ErrorCode.ErrorPassword);
        SignIn("anna", "wrong");
        game.See(Util._T("LOC_UI_ACCOUNT_REFUSED"));
        PlayedGame.Tap(pages.Account.CloseButtons[1].Node);
        // The failed attempt as "anna" must not overwrite the stored name of the guest.
        Assert.Equal(guest, Preferences.GetText(FakeSDK.USER_NAME_STRING));
        game.Enter();
        game.UntilMainScreen();
        Assert.Equal(guest, GameInitializer.UserId);

        // The logout button only opens the account pages here. Settle before leaving them, so that
        // each way out meets a page at rest.
        void LookAtAccounts()
        {
            game.Tap("LogoutButton");
            game.Until(() => pages.Node.Active);
            game.Settle();
        }
    }

    /// <summary>
    /// Fills in the form and sends it without waiting for the result. If the first page is showing,
    /// it switches to the form for name and password before that.
    /// </summary>
    private void SignIn(string name, string password)
    {
        game.Until(static () => FakeSDK.Instance is { Node.Active: true });
        var pages = FakeSDK.Instance!.Account;
        if (pages.FirstLogin.Node.Active)
            game.Tap("RegisterLoginButton");
        pages.UserLogin.UserNameInput.Value = name;
        pages.UserLogin.PasswordInput.Value = password;
        PlayedGame.Tap(pages.UserLogin.LoginButton.Node);
    }
}
