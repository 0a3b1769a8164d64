using Hufu.LocalServer;

namespace Hufu.Play.Tests;

/// <summary>Checks that the client finds its servers again after they were restarted on other ports.</summary>
public sealed class MovedServersTests
{
    [Fact]
    public void The_game_finds_its_servers_again_each_time_they_move_to_another_port()
    {
        var servers = Start(0);
        try
        {
            // The game must be disposed before its servers. Otherwise it would log a lost connection.
            using var game = new PlayedGame { Servers = servers.ConfigurationAddress };
            game.Start(SampleNames.Ruler);
            for (var moves = 0; moves < 2; moves++)
            {
                game.See("Enter the realm");
                servers = StartAnew(servers);
                game.Until(() => servers.Clients.Any());
            }

            game.See("Enter the realm");
            game.Forgive("link lost");
            game.Forgive("ConnectionRefused");
        }
        finally
        {
            servers.Dispose();
        }
    }

    private static LocalWorld StartAnew(LocalWorld before)
    {
        before.Dispose();
        var servers = Start(new Uri(before.ConfigurationAddress).Port);
        Assert.NotEqual(before.LoginAddress, servers.LoginAddress);
        return servers;
    }

    private static LocalWorld Start(int port) =>
        LocalWorld.Start(new LocalWorldOptions { Tables = Path.Combine(ProjectFolder.Path, "content", "tables"), WebPort = port });
}
