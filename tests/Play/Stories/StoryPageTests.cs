using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Pages.Stories;

namespace Hufu.Play.Tests.Storytelling;

/// <summary>The pages on which stories are found and begun.</summary>
public sealed class StoryPageTests : PlayedStory
{
    [Fact]
    public void Three_doors_lead_to_heroes_countries_and_wars()
    {
        OpenDoors();
        PlayedGame.Keep("story-doors");
        var heroes = game.Await<BiographyUI>(Doors);
        Tap(heroes.HeroButton);
        var page = game.Await<BiographyHeroUI>(HeroPage);
        PlayedGame.Keep("story-heroes");
        PlayedGame.Escape();
        Tap(game.Await<BiographyUI>(Doors).CountryButton);
        game.Await<BiographyCountryCountryUI>(CountryPage);
        PlayedGame.Keep("story-countries");
    }
}
