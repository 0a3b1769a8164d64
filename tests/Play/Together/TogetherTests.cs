using System.Diagnostics;
using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;

namespace Hufu.Play.Tests.Together;

/// <summary>Two players, each with a game in a process of its own, meet on the same servers. What each of them does is in <see cref="Meeting"/>.</summary>
public sealed class TogetherTests
{
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(6);

    [Fact]
    public async Task Two_players_talk_become_friends_and_share_a_guild()
    {
        using var world = LocalWorld.Start(new LocalWorldOptions { Tables = Path.Combine(ProjectFolder.Path, "content", "tables") });
        world.Interference.KeepsPeace = true;
        world.Arrange(SampleNames.Guided, static player =>
        {
            Settling.Join(player, SampleRuler.Force, SampleRuler.Capital);
            player.Record.Level = 20;
        });
        var players = new[] { nameof(Meeting.The_leader), nameof(Meeting.The_guest) }.Select(part => Play(part, world.ConfigurationAddress)).ToArray();
        using var end = new CancellationTokenSource(patience);
        foreach (var (game, told) in players)
        {
            try
            {
                await game.WaitForExitAsync(end.Token);
            }
            catch (OperationCanceledException)
            {
                Array.ForEach(players, static player => player.Game.Kill());
            }

            Assert.True(game.ExitCode == 0, await told);
            game.Dispose();
        }

        Assert.Empty(world.Log.Faults);
        Assert.Empty(world.Log.UnansweredRequests);
    }

    private static (Process Game, Task<string> Told) Play(string part, string servers)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, ["-explicit", "only", "-method", $"{typeof(Meeting).FullName}.{part}", "-noColor", "-noLogo"])
        {
            RedirectStandardOutput = true,
            Environment = { [Meeting.Address] = servers },
        };
        var game = Process.Start(start)!;
        return (game, game.StandardOutput.ReadToEndAsync());
    }
}
