using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Play.Tests.Guide;

/// <summary>The guide's duel explains itself, pays once and completes its row, on every track.</summary>
public sealed class DuelRowTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(24, 1)]
    [InlineData(9, 2)]
    public void The_training_duel_is_fought_and_its_award_shown(uint row, uint track)
    {
        var player = game.BeginAt(row, track);
        var steps = 0;
        player.Before = _ => PlayedGame.Keep($"guide-{row:00}-{++steps:00}");
        player.UntilDone((int)row);
        Assert.True(PlayerData.Instance.TutorialId >= row);
        Assert.Null(PlayerData.Instance.LimitEventAward);
    }
}
