/*
 * Cuts the connection once on the login page and once in the world, and checks that the client
 * returns by itself with the player's data intact.
 */
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Platform;
using Hufu.Game.Ui;
using Hufu.LocalServer;

namespace Hufu.Play.Tests;

/// <summary>Checks that the game recovers quickly from a lost connection.</summary>
public sealed class LinkTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_login_page_reconnects_by_itself_to_a_lost_login_server()
    {
        game.Start(SampleNames.Ruler);
        game.See("Enter the realm");
        game.Tap("ChangeServerButton");
        game.Await(Const.Menu.PAGE_SERVERLIST);
        // Clear the session, so that a session found later can only come from a new login.
        LoginData.Instance.Session = "";
        game.World.DropClients();
        game.Until(static () => LoginData.Instance.Session.Length > 0);
        game.See("Enter the realm");
        Assert.False(MenuManager.Instance.isPageShowed(Const.Menu.PAGE_SERVERLIST));
        // The broken link is reported as a fault, which this test expects.
        game.Forgive("link lost");
    }

    [Fact]
    public void After_a_lost_connection_the_player_is_back_in_the_world_without_a_new_login()
    {
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        var entered = PlayerData.Instance;
        Assert.Equal((42, "World2"), (entered.PlayerLevel, LevelLoader.Instance.LevelName));

        game.LoseLinkInWorld();
        // Read the instance again instead of using the earlier reference, because the check
        // concerns the data in use after the return.
        Assert.Equal(42, PlayerData.Instance.PlayerLevel);
    }
}
