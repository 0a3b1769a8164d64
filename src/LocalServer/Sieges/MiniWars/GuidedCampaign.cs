using Hufu.LocalServer.Account;
using Hufu.LocalServer.Shop;

namespace Hufu.LocalServer.Sieges;

/// <summary>Raises the player's level before the tutorial's lessons about stories and mini wars, because both require a minimum level.</summary>
internal static class GuidedCampaign
{
    private const uint LevelOfStories = 6;
    private const uint LevelOfWar = 10;

    [Hears]
    private static void Admit(Player player, GuideRowAhead ahead)
    {
        if (ahead.Is("TutorialMiniWar"))
            player.RaiseTo(LevelOfWar);
        else if (ahead.Is("TutorialHeroStory") || ahead.Is("TutorialCountryStory"))
            player.RaiseTo(LevelOfStories);
    }
}
