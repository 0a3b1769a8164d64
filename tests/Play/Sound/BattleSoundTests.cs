using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Play.Tests.Battle;

namespace Hufu.Play.Tests.Sound;

/// <summary>Checks the sound of a battle, from the formation to the middle of the fight.</summary>
public sealed class BattleSoundTests : PlayedBattle
{
    [Fact]
    public void A_battle_is_as_loud_as_the_rest_of_the_game()
    {
        Meet(Champions);
        MarchOut();
        using (var formation = new Recording("formation"))
        {
            PlayedGame.Step(600);
            Assert.Equal(Const.BGM.BGM_FORMATION, MusicPlayer.Main.Current);
            formation.AssertPleasant();
        }

        Charge();
        using var fight = new Recording("battle");
        PlayedGame.Step(1500);
        Assert.Equal(Const.BGM.BGM_BATTLE, MusicPlayer.Main.Current);
        fight.AssertPleasant();
    }
}
