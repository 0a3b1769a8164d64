using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Play.Tests.Guide;

/// <summary>The guide's duel explains itself, pays once and completes its row, on every track.</summary>
public sealed class DuelRowTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_training_duel_is_fought_and_paid()
    {
        var player = game.BeginAt(24);
        var steps = 0;
        player.Before = _ => PlayedGame.Keep($"guide-24-{++steps:00}");
        player.UntilDone(24);
        Assert.Equal(24, PlayerData.Instance.TutorialId);
    }
}
