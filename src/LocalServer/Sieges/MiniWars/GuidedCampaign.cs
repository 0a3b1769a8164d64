using Hufu.LocalServer.Account;

namespace Hufu.LocalServer.Sieges;

/// <summary>Whoever the guide leads to the stories or into the first mini war is let in.</summary>
internal static class GuidedCampaign
{
    private const uint LevelOfStories = 6;
    private const uint LevelOfWar = 10;

    [Hears]
    private static void Admit(Player player, GuideRowAhead ahead)
    {
        var level = ahead.Is("TutorialMiniWar") ? LevelOfWar
            : ahead.Is("TutorialHeroStory") || ahead.Is("TutorialCountryStory") ? LevelOfStories
            : 0;
        player.Record.Level = Math.Max(player.Record.Level, level);
    }
}
