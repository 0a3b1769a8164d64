using Hufu.LocalServer.Account;

namespace Hufu.LocalServer.Sieges;

/// <summary>Whoever the guide leads into the first mini war is let in.</summary>
internal static class GuidedCampaign
{
    private const uint Level = 10;

    [Hears]
    private static void Admit(Player player, GuideRowAhead ahead)
    {
        if (ahead.Is("TutorialMiniWar"))
            player.Record.Level = Math.Max(player.Record.Level, Level);
    }
}
