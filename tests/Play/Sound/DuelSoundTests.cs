using Hufu.Engine;
using Hufu.Pages.Camp;
using Hufu.Pages.Duel;
using Hufu.Tables;
using Hufu.Play.Tests.Duel;
using static Hufu.Play.Tests.Duel.PlayedDuel;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Sound;

/// <summary>Checks the sound of a duel, from the charge to its end.</summary>
public sealed class DuelSoundTests : DuelJourney
{
    [Fact]
    public void A_duel_is_as_loud_as_the_rest_of_the_game()
    {
        ChooseTrainer(static trainers => trainers.EasyButton);
        game.PickChampion();
        game.RideOut();
        Plan([.. Enumerable.Repeat(VSInputType.ATTACK, VSController2.MaxRound)]);
        using var duel = new Recording("duel");
        game.AwaitResult();
        duel.AssertPleasant();

        // The recruits in the camp continue their drill, but can't be heard.
        var camp = PlayedGame.Find<CampUI>(PAGE_CAMP);
        Assert.Equal(CampSquad.Doing.Drilling, camp.Drill.Squad.State);
        Assert.Equal(0, Audio.FindBus(camp.Node.GetInChildren<SoundGroup>()!.Bus)!.Volume);
    }
}
