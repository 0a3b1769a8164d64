using Google.Protobuf;
using Hufu.Battle;
using Hufu.Game.Levels;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Play.Tests.Battle;

/// <summary>Checks that battles against enemies with random data from the server can be fought and left.</summary>
public sealed class StrangeEnemyTests : PlayedBattle
{
    /// <summary>
    /// Fights two battles against random enemies. To fight other battles, set the environment variable HUFU_HOSTILE to the first random seed and the
    /// number of battles, for example "7,100".
    /// </summary>
    [Fact]
    public void A_battle_against_an_enemy_with_random_data_can_be_fought_and_left()
    {
        game.LooksAtScreen = false;
        foreach (var seed in HostileBodies.Seeds(rounds: 2))
        {
            var bodies = new HostileBodies(new Random(seed));
            bodies.Learn(new Shareproto.BattleEnemy { Id = 1001, Level = 20, Skill = { 1001, 1005, 1012, 1060 }, SkillLevel = { 1, 2 } });
            game.World.Interference.Impostor = request => request == MessageId.ReqBattleStart
                ? (ErrorCode.NoError, bodies.Make(BattleStartAck.Descriptor).ToByteArray())
                : null;
            Meet(Rabble);
            MarchOut();
            game.World.Interference.Impostor = null;
            Charge();
            PlayedGame.Step(90);
            if (Fight.State != GameState.GAME_STATE_RESULT)
                Retreat(FightPage.RetreatButton);
            game.Until(static () => IsShown(VictoryPage) || IsShown(DefeatPage));

            // Close the result page and any error messages. Error messages are normal here: the test itself has answered the request to start the
            // battle, so the server doesn't know this battle and rejects the result.
            game.Until(static () =>
            {
                PlayedGame.Escape();
                return LevelLoader.IsLoadingLevel;
            });
            game.UntilMainScreen();
            Assert.DoesNotContain(game.Faults, static fault => !Impostor.IsComplaint(fault));
        }

        if (game.Faults.Any())
            game.Forgive("");
    }

    private static bool IsShown(string page) => MenuManager.Instance.isPageShowed(page);
}
