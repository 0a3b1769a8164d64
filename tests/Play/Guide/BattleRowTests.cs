using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Play.Tests.Guide;

/// <summary>The rows of the guide that lead into a battle go on when it is over, and begin again when it was left.</summary>
public sealed class BattleRowTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_first_battle_is_fought_and_a_program_that_ends_in_it_leads_there_again()
    {
        var player = game.BeginAt(8);
        var steps = 0;
        player.Before = _ => PlayedGame.Keep($"guide-08-{++steps:00}");
        player.Until(static () => MenuManager.Instance.isPageShowed("TutorialBattle"));
        game.Start(GuidedPlayer.Account);
        game.Enter();
        player.UntilDone(8);
        Assert.Equal((8, 0), (PlayerData.Instance.TutorialId, PlayerData.Instance.TutorialIdOfBattle));
        Assert.True(PlayerData.Instance.Quest.Any(static quest => quest.CanSubmit()));
    }
}
