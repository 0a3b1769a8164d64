using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Pages.Main;
using Hufu.Play.Tests.City;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Sound;

/// <summary>Checks the sound of the places where players spend most time: the world, a town, and the camp with recruits at drill.</summary>
public sealed class QuietPlacesTests : CityJourney
{
    private const int Seconds = 40;

    [Fact]
    public void The_world_a_town_and_the_camp_are_equally_loud()
    {
        Hear("world");
        EnterCity();
        Hear("town");
        LeaveByTheGate();
        Tap(PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewCampBtn);
        game.Await(PAGE_CAMP);
        Hear("camp");
    }

    [Fact]
    public void Every_part_of_the_game_has_its_music() =>
        Assert.All(typeof(Const.BGM).GetFields(), static field => Assert.NotNull(IContent.Current.FindSound((string)field.GetValue(null)!)));

    private static void Hear(string name)
    {
        using var place = new Recording(name);
        PlayedGame.Step(Seconds * 30);
        place.AssertPleasant();
    }
}
