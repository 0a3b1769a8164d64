/*
 * Starts one local world, prepares it, and has two child processes play against it at the same
 * time. The world must be arranged and the front chosen before the processes start, because they
 * get the address and the cities as environment variables. The test passes if both exit with code
 * 0 and the world's log has neither faults nor unanswered requests.
 */
using System.Diagnostics;
using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Samples;
using Hufu.LocalServer.Sieges;
using Hufu.Protocol;

namespace Hufu.Play.Tests.Together;

/// <summary>
/// Runs two players on the same servers, each with a game in its own process. <see cref="Meeting"/> contains what each of them does.
/// </summary>
public sealed class TogetherTests
{
    /// <summary>
    /// Limit for both players together, not for each.
    /// </summary>
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(6);

    [Fact]
    public async Task Two_players_talk_become_friends_share_a_guild_and_go_to_war()
    {
        using var world = LocalWorld.Start(new LocalWorldOptions { Tables = Path.Combine(ProjectFolder.Path, "content", "tables") });
        world.Interference.KeepsPeace = true;
        world.Arrange(SampleNames.Guided, static player =>
        {
            Settling.Join(player, SampleRuler.Force, SampleRuler.Capital);
            player.Record.Level = 20;
        });
        // Finds a pair such as "12 34": a city with enough preparation for a token, and a
        // neighbour on which war can be declared now. First fails if there is none.
        var front = world.Look(SampleNames.Ruler, static ruler =>
        {
            var realm = ruler.Realm;
            var guild = Membership.GuildOf(ruler);
            return guild.Stores.Preparation.Where(static city => city.Value >= GuildStores.Token)
                .SelectMany(city => realm.Land.Row(city.Key)!.NeighbourCitys.Select(next => $"{city.Key} {next}"))
                .First(way => realm.Get<Wars>().Obstacle(uint.Parse(way.Split(' ')[0]), uint.Parse(way.Split(' ')[1]), Wars.BetweenCities) == ErrorCode.NoError);
        });
        string[] parts = [nameof(Meeting.The_leader_invites_the_guest_and_declares_war), nameof(Meeting.The_guest_joins_the_guild_and_hears_of_the_war)];
        // ToArray starts both processes at once. Started one after the other, the first would wait
        // for a partner who is not there.
        var players = parts.Select(part => Play(part, world.ConfigurationAddress, front)).ToArray();
        using var end = new CancellationTokenSource(patience);
        foreach (var (game, told) in players)
        {
            try
            {
                await game.WaitForExitAsync(end.Token);
            }
            catch (OperationCanceledException)
            {
                // Neither player can finish alone, so both are stopped. The exit code then fails
                // the check below, which shows what the process has written.
                Array.ForEach(players, static player => player.Game.Kill());
            }

            Assert.True(game.ExitCode == 0, await told);
            game.Dispose();
        }

        Assert.Empty(world.Log.Faults);
        Assert.Empty(world.Log.UnansweredRequests);
    }

    private static (Process Game, Task<string> Told) Play(string part, string servers, string front)
    {
        // Runs this same test program again, limited to one explicit method.
        var start = new ProcessStartInfo(Environment.ProcessPath!, ["-explicit", "only", "-method", $"{typeof(Meeting).FullName}.{part}", "-noColor", "-noLogo"])
        {
            RedirectStandardOutput = true,
            Environment = { [Meeting.Address] = servers, [Meeting.Front] = front },
        };
        var game = Process.Start(start)!;
        // Reading begins at once, because a child process blocks when nobody empties its full
        // output pipe.
        return (game, game.StandardOutput.ReadToEndAsync());
    }
}
