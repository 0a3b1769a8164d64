using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Play.Tests.Guide;

/// <summary>A newcomer who only follows the guide comes to its end, whoever is his lord and whatever interrupts him.</summary>
public sealed class FirstTrackTests : IDisposable
{
    private const string Account = "follower";

    /// <summary>The tap of a row at which something happens to him: the way to its place has begun.</summary>
    private const int Interruption = 3;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whoever_follows_the_finger_comes_to_the_end() => Follow(lord: 3, static () => { });

    [Fact]
    public void A_link_that_breaks_in_every_row_stops_nobody() => Follow(lord: 5, game.World.DropClients);

    [Fact]
    public void A_program_that_ends_in_every_row_stops_nobody() => Follow(lord: 6, () => game.Start(Account));

    private void Follow(int lord, Action interrupt)
    {
        var (player, row, taps) = (new FollowTheFinger(game) { Force = lord }, 0, 0);
        var interrupted = new HashSet<int>();
        player.Before = _ =>
        {
            if (TutorialSystem.Instance.CurrentId is var current && current != row)
                (row, taps) = (current, 0);
            taps++;
            PlayedGame.Keep($"guide-{row:00}-{taps:00}");
            if (taps == Interruption && interrupted.Add(row))
                interrupt();
        };
        game.Start(Account);
        game.Enter();
        player.ToTheEnd();
        Assert.Equal(lord, PlayerData.Instance.ForceId);

        // The one he chose, the one he won and the one who came by himself, each once; and whomever the feast brought.
        Assert.InRange(PlayerData.Instance.Heroes.Count, 3, 4);
    }
}
