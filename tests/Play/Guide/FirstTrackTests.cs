using Hufu.Game.Tutorial;

namespace Hufu.Play.Tests.Guide;

/// <summary>A newcomer who only follows the guide comes to its end.</summary>
public sealed class FirstTrackTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whoever_follows_the_finger_comes_to_the_end()
    {
        var (player, row, taps) = (new FollowTheFinger(game), 0, 0);
        player.Before = _ =>
        {
            (taps, row) = TutorialSystem.Instance.CurrentId == row ? (taps + 1, row) : (0, TutorialSystem.Instance.CurrentId);
            PlayedGame.Keep($"guide-{row:00}-{taps:00}");
        };
        game.Start("follower");
        game.Enter();
        player.ToTheEnd();
    }
}
