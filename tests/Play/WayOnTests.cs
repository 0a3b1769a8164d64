/*
 * Causes a failure on purpose, such as a silent server, a refused request or a folder that can't
 * be written to, and checks that the player is told of it or can simply play on. Each test sets up
 * its obstacle before the client meets it, starts the game, waits for the message and mostly goes
 * on to the main screen. All tests use one PlayedGame, created anew for each test and disposed
 * after it.
 */
using System.Net;
using System.Net.Sockets;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Platform;
using Hufu.Game.Startup;
using Hufu.LocalServer;
using Hufu.Protocol;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Checks that players can continue after a problem, for example if a server doesn't answer or a folder can't be written to.</summary>
public sealed class WayOnTests : IDisposable
{
    private static readonly TimeSpan patience = LoginWatch.Patience;

    private readonly PlayedGame game = new();

    public void Dispose()
    {
        // The patience is a static setting that would outlast the test, so it is put back even if
        // a test fails halfway.
        LoginWatch.Patience = patience;
        game.Dispose();
    }

    [Theory]
    [InlineData(MessageId.ReqServerList, false)]
    [InlineData(MessageId.CSCheckNewGuideType, true)]
    public void A_silent_server_is_given_up_and_tried_again(MessageId question, bool isInEntry)
    {
        var isAsked = false;
        // Notes the moment when the silenced question is sent.
        Game.Net.NetManager.Instance.Sending += message => isAsked |= message.Type == question;
        game.World.Interference.Silence(question);
        game.Start(SampleNames.Ruler);
        // The second question is asked only after the player has entered, the first already before
        // that.
        if (isInEntry)
            game.Enter();
        // The patience is cut only once the question is out. If it were cut earlier, a slow answer
        // to some other question could be taken for silence.
        game.Until(() => isAsked);
        Lockstep.AwaitRest();
        LoginWatch.Patience = TimeSpan.FromSeconds(0.2);
        game.See("The server does not answer");

        // Restores the patience and the server's voice before the retry, so that a normal answer
        // isn't given up after 0.2 seconds.
        LoginWatch.Patience = patience;
        game.World.Interference.Silence(question, isSilent: false);
        game.Tap("Ok");
        game.Enter();
        game.UntilMainScreen();
    }

    [Fact]
    public void A_login_server_that_hangs_up_is_tried_again_every_two_seconds()
    {
        // Port 0 lets the system choose a free port, which is then read from the endpoint for the
        // client's configuration.
        using var port = new TcpListener(IPAddress.Loopback, 0);
        port.Start();
        var visits = new List<double>();
        game.World.Interference.Configuration["LoginAddress"] = $"localhost:{((IPEndPoint)port.LocalEndpoint).Port}";
        game.Start(SampleNames.Ruler);
        game.Until(() =>
        {
            // Asks first whether a connection waits, because AcceptSocket would block and the game
            // runs on between these checks.
            if (port.Pending())
            {
                port.AcceptSocket().Close();
                visits.Add(Time.RealNow);
            }

            // Each connection causes an error message. The last message may come a moment after the last connection, so wait for both.
            return visits.Count == 3 && game.Faults.Count() == 3;
        });
        // Pairs each visit with the next: visits at 0, 2.1 and 4.3 seconds give the gaps 2.1 and
        // 2.2.
        Assert.All(visits.Zip(visits.Skip(1)), static pair => Assert.True(pair.Second - pair.First >= 2));
        game.Forgive("");
    }

    [Fact]
    public void Who_is_kicked_while_the_world_loads_reads_so_on_the_login_page()
    {
        game.Start(SampleNames.Ruler);
        game.Enter();
        // Catches the moment between two scenes: the login page is gone and the world isn't there
        // yet, so neither could show the message.
        game.Until(static () => LevelLoader.Instance.LoadingLevelName == "World2" && LoginUI.Instance == null);
        game.World.Babble((byte[])[20, 0, 0, 0, 0, 0, 0, 0, .. BitConverter.GetBytes((int)MessageId.SCKickPlayer), .. new byte[8]]);
        game.See(Util._T("LOC_PLAYER_KICKED"));
        Assert.Equal("Login", LevelLoader.Instance.LevelName);
        game.Tap("ButtonOK");
        game.Enter();
        game.UntilMainScreen();
    }

    [Fact]
    public void An_error_that_occurs_while_a_scene_loads_is_shown_in_the_new_scene()
    {
        // The refusal is arranged before the start, so that the error falls into the loading of
        // the world. It must still be readable on the main screen.
        game.World.Interference.Refuse(MessageId.ReqWorldWar, ErrorCode.InvalidOperation);
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        game.See(Const.GetErrorCodeLoc((int)ErrorCode.InvalidOperation));
    }

    [Fact]
    public void A_folder_that_cannot_be_written_is_played_without()
    {
        var file = Path.Combine(Machine.DataFolder, "file");
        File.WriteAllText(file, "");
        // Nothing can be created below a plain file, so this path can't be written to, whatever
        // rights the user has.
        Machine.DataFolder = Path.Combine(file, "below");
        game.Start(SampleNames.Ruler);
        game.See("nothing will be saved");
        game.Tap("YesButtonBg");
        game.Enter();
        game.UntilMainScreen();
    }

    [Fact]
    public void The_game_starts_even_if_it_can_t_save_the_number_of_its_build()
    {
        var note = Path.Combine(Machine.DataFolder, "version");
        // A folder with the file's name stands in the way of saving the file.
        Directory.CreateDirectory(note);
        game.Start(SampleNames.Ruler);
        game.See("Enter the realm");
        game.Forgive(note);
    }

    [Fact]
    public void A_named_account_goes_before_the_stored_login()
    {
        game.Start(SampleNames.Ruler);
        game.See("Enter the realm");
        // The first start leaves a stored login behind; the second names another account, which
        // must win.
        game.Start(SampleNames.Newcomer);
        game.Until(static () => LoginData.Instance.LastUserId == SampleNames.Newcomer);
        game.See("Enter the realm");
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(77, true)]
    public void A_merged_server_takes_only_those_who_have_a_role_there(int role, bool isChosen)
    {
        game.Start(SampleNames.Ruler);
        game.See("Enter the realm");
        LoginUI.Instance!.AutoShowServerInfo();
        game.Await(PAGE_SERVERLIST);
        // Leaves out servers under maintenance, so that only the missing role can prevent the
        // choice.
        var merged = LoginData.Instance.ServerInfos.First(static server => server != LoginData.Instance.CurrentServer && server.Status != LoginData.ServerStatus.Maintenance);
        // Redirecting the server to the current one makes it a merged server. With role 0 the
        // choice must stay as it was; with role 77 it must change.
        merged.RedirectId = LoginData.Instance.CurrentServer!.Id;
        merged.RoleId = role;
        game.TapText("All Servers");
        game.TapText(merged.Name!);
        Assert.Equal(isChosen, LoginData.Instance.CurrentServer == merged);
    }
}
