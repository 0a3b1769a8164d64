using Hufu.Game.Tutorial;

namespace Hufu.Play.Tests.Guide;

/// <summary>Each later row of the guide can be begun after a restart, and is played to its end by whoever follows the finger.</summary>
public sealed class LaterRowsTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1, 16)]
    [InlineData(1, 17)]
    [InlineData(1, 18)]
    [InlineData(1, 19)]
    [InlineData(1, 20)]
    [InlineData(1, 21)]
    [InlineData(1, 22)]
    [InlineData(1, 23)]
    [InlineData(1, 26)]
    [InlineData(1, 27)]
    [InlineData(1, 28)]
    public void A_row_leads_from_the_map_to_its_end(int track, int row)
    {
        var (player, taps) = (game.BeginAt((uint)row, (uint)track), 0);
        player.Before = _ => PlayedGame.Keep($"row-{track}-{row:00}-{taps++:00}");
        player.UntilDone(row);
        Assert.True(TutorialSystem.Instance.LastId >= row);
    }
}
