/*
 * Plays the login as a user would: the tests start the client through a Run, tap nodes by name and
 * wait for texts, while Run.World drops connections or closes the servers. LoginData.Instance and
 * LevelLoader.Instance belong to the whole process, so a second Start within a test still finds
 * what the first one left in them. Disposing the Run cleans up and also fails the test if the
 * client or the servers recorded a fault.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Startup;
using Hufu.LocalServer;

namespace Hufu.Startup.Tests;

public sealed class LoginTests : IDisposable
{
    private readonly Run run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void The_first_start_asks_who_plays_and_the_second_remembers_without_telling()
    {
        run.Start();
        run.Tap("GuestButton");
        run.See("Red Cliffs");
        var session = LoginData.Instance.AutoSession;
        Assert.NotEmpty(session);
        // The session must not stand as plain text in a file of the data folder, although the
        // second start can still use it.
        Assert.DoesNotContain(Directory.EnumerateFiles(run.Folder, "*", SearchOption.AllDirectories), file => File.ReadAllText(file).Contains(session));

        // The singleton outlives the restart. Without this reset, the wait below could end at once
        // on the server of the first start.
        LoginData.Instance.CurrentServer = null;
        run.Start();
        run.StepUntil(() => LoginData.Instance.CurrentServer != null);
        run.See("Enter the realm");
        // Signing in with the remembered session replaces it by a new one.
        Assert.NotEqual(session, LoginData.Instance.AutoSession);
        Assert.False(run.Sees("Play as a guest"));
    }

    [Fact]
    public void A_ruler_enters_his_realm_and_comes_back_into_it_when_the_link_breaks()
    {
        run.Start(SampleNames.Ruler);
        run.Tap("WorldButton");
        run.StepUntil(static () => LevelLoader.IsLoadingLevel);
        var entered = PlayerData.Instance;
        Assert.Equal(42, entered.PlayerLevel);
        Assert.Equal("World2", LevelLoader.Instance.LoadingLevelName);
        Assert.Equal(7, Preferences.GetInt(LoginData.RECENT_SERVER));

        // Losing the connection during loading must lead back to the login, from where the player
        // can enter again.
        run.World.DropClients();
        run.StepUntil(static () => LevelLoader.Instance.LoadingLevelName == "Login");
        run.See("Enter the realm");
    }

    [Theory]
    [InlineData(SampleNames.Banned, "ButtonOK")]
    [InlineData(SampleNames.Deleted, "Ok")]
    public void A_refused_account_is_told_why_and_may_choose_another(string account, string button)
    {
        run.Start(account);
        run.Tap(button);
        run.See("Play as a guest");
        Assert.Empty(LoginData.Instance.ServerInfos.Where(static server => server.RoleId > 0));
    }

    [Fact]
    public void Closed_servers_say_when_they_open()
    {
        run.World.Interference.IsMaintenance = true;
        run.World.Interference.Notification = "Back at noon";
        run.Start(SampleNames.Ruler);
        run.See("Back at noon");

        // Now only the opening time, two days ahead, keeps the servers closed. The new text makes
        // sure that the last wait can't be satisfied by the first notice.
        run.World.Interference.IsMaintenance = false;
        run.World.Interference.OpensAt = DateTime.Now.AddDays(2);
        run.World.Interference.Notification = "Opens the day after tomorrow";
        run.Start(SampleNames.Ruler);
        run.See("Opens the day after tomorrow");
    }

    [Fact]
    public void The_operators_news_can_be_read()
    {
        run.Start(SampleNames.Ruler);
        run.See("Enter the realm");
        run.Tap("AnnounmentButton");
        run.See("This realm lives on your own machine");
        run.Tap("TabTemplate");
        run.See("Raise your base first");
    }

    [Fact]
    public void A_lost_login_server_is_found_again()
    {
        run.Start(SampleNames.Ruler);
        run.See("Enter the realm");
        // The session is emptied before the connection breaks, so the wait below ends only when a
        // new sign-in has filled it.
        LoginData.Instance.Session = "";
        run.World.DropClients();
        run.StepUntil(static () => LoginData.Instance.Session.Length > 0);
        run.See("Enter the realm");
    }

    [Fact]
    public void A_player_in_need_sends_his_log()
    {
        run.Start(SampleNames.Ruler);
        run.See("Enter the realm");
        run.Tap("LogButton");
        run.Tap("UploadLogButton");
        run.StepUntil(() => run.World.UploadedLogs.Count > 0);
        var log = run.World.UploadedLogs[0];
        Assert.Contains("Log Start", log.Text);
        // The screen shows the file's name without its last four characters.
        run.See(log.FileName[..^4]);
    }

    [Fact]
    public void However_often_the_login_begins_anew_it_hears_everything_once()
    {
        var breaks = 0;
        void Count(LogLine line) => breaks += line.Text.StartsWith("connection break", StringComparison.Ordinal) ? 1 : 0;
        run.World.Interference.IsMaintenance = true;
        run.Start(SampleNames.Ruler);
        // Each pass goes back to the start of the login. The first leaves the maintenance on
        // (attempt 0), the second turns it off (attempt 1), so the login gets through only after
        // it has begun repeatedly.
        for (var attempt = 0; attempt < 2; attempt++)
        {
            run.Tap("Ok");
            run.World.Interference.IsMaintenance = attempt == 0;
            run.Tap("NoButton");
        }

        run.See("Enter the realm");
        // Counting starts once the login is through, so that only the break caused below is
        // counted. A handler left over from an earlier attempt would write the line again and make
        // the count 2.
        Log.Written += Count;
        run.World.DropClients();
        run.StepUntil(() => breaks > 0);
        run.See("Enter the realm");
        Log.Written -= Count;
        Assert.Equal(1, breaks);
    }

    [Fact]
    public void Without_a_server_there_is_no_way_in()
    {
        run.Start(SampleNames.Ruler);
        run.See("Enter the realm");
        var (screen, server, entries) = (LoginUI.Instance!, LoginData.Instance.CurrentServer, 0);
        screen.EnterGameClicked += () => entries++;
        // Without a current server, neither the automatic way in nor the button may raise
        // EnterGameClicked. The server is kept aside, so that the same button can be shown to work
        // afterwards.
        LoginData.Instance.CurrentServer = null;
        screen.AutoEnterGame();
        run.Tap("WorldButton");
        Assert.Equal(0, entries);

        LoginData.Instance.CurrentServer = server;
        run.Tap("WorldButton");
        Assert.Equal(1, entries);
        run.StepUntil(static () => LevelLoader.IsLoadingLevel);
        run.World.DropClients();
        run.StepUntil(static () => LevelLoader.Instance.LoadingLevelName == "Login");
        run.See("Enter the realm");
    }
}
