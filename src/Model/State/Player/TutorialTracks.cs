using Hufu.Game.Platform;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>The tutorial has several variants. This class knows where each variant ends, and which page the Korean edition begins with.</summary>
public static class TutorialTracks
{
    public const int GUIDE_STEP_COMPLETE_SEASON_1 = 25;
    public const int GUIDE_STEP_COMPLETE_SEASON_1_N1 = 40;
    public const int GUIDE_STEP_COMPLETE_SEASON_1_N2 = 2;
    public const int GUIDE_STEP_COMPLETE_SEASON_1_N3 = 41;
    public const int GUIDE_STEP_COMPLETE_SEASON_2 = 5;

    private const int FirstRow = 1;
    private const int SecondSeason = 2;

    /// <summary>Id of the last step in the player's variant of the tutorial.</summary>
    public static int End => (Season, Player.TutorialType) switch
    {
        _ when IsSecondKorean => GUIDE_STEP_COMPLETE_SEASON_2,
        (1, 2) => GUIDE_STEP_COMPLETE_SEASON_1_N1,
        (1, 3) => GUIDE_STEP_COMPLETE_SEASON_1_N2,
        (1, 4) => GUIDE_STEP_COMPLETE_SEASON_1_N3,
        _ => GUIDE_STEP_COMPLETE_SEASON_1,
    };

    /// <summary>Whether this is the Korean edition and its second season is running. The tutorial is shorter than usual then.</summary>
    public static bool IsSecondKorean => PlatformUtils.IsKorea() && Season == SecondSeason;

    private static int Season => Player.GetSeasonID();

    /// <summary>
    /// Returns the name of the page that shows a lesson of the tutorial. In the Korean edition, the first lesson has a different page.
    /// </summary>
    /// <param name="row">The lesson's row in the tutorial's table.</param>
    public static string PageOf(TutorialClientData row)
    {
        if (row.ID != FirstRow || !PlatformUtils.IsKorea())
            return row.TutorialPage;
        return Season == SecondSeason ? "TutorialStartAnimation" : "TutorialCreatePlayer2";
    }
}
