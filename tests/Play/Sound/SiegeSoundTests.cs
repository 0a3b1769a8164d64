/*
 * Records a siege twice for 30 seconds, before and after the weather changes, and checks both
 * recordings for loudness and distortion.
 */
using Hufu.Play.Tests.Sieges;
using Hufu.SiegeField;

namespace Hufu.Play.Tests.Sound;

/// <summary>Checks the sound of a siege, in good weather and in a storm.</summary>
public sealed class SiegeSoundTests : SiegeJourney
{
    [Fact]
    public void A_siege_is_as_loud_as_the_rest_of_the_game()
    {
        StageWar(teams: 2);
        EnterSiege();
        Hear("siege");
        // Ends the wait for the next change of weather, so the second recording has the storm.
        Controller.Node.GetInChildren<WorldWarSceneLightning>(includeInactive: true)!.UntilChange = 0;
        Hear("siege-rain");
    }

    private void Hear(string name)
    {
        using var siege = new Recording(name);
        for (var second = 0; second < 30; second++)
        {
            Tick();
            PlayedGame.Step(30);
        }

        siege.AssertPleasant();
    }
}
