/*
 * Plays track 2 from row 1 until row 18 is done, numbering each Keep call in turn: second-000,
 * second-001 and so on.
 */
namespace Hufu.Play.Tests.Guide;

/// <summary>The same newcomer on the second track.</summary>
public sealed class SecondTrackTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whoever_follows_the_finger_comes_through_his_first_quests()
    {
        var (player, taps) = (game.BeginAt(row: 1, track: 2), 0);
        player.Before = _ => PlayedGame.Keep($"second-{taps++:000}");
        player.UntilDone(18);
    }
}
