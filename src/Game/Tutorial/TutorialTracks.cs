namespace Hufu.Game.Tutorial;

/// <summary>Where the tracks of the tutorial end.</summary>
internal static class TutorialTracks
{
    public const int GUIDE_STEP_COMPLETE_SEASON_1 = 25;
    public const int GUIDE_STEP_COMPLETE_SEASON_1_N1 = 40;
    public const int GUIDE_STEP_COMPLETE_SEASON_1_N2 = 2;
    public const int GUIDE_STEP_COMPLETE_SEASON_1_N3 = 41;

    /// <summary>The row with which the track is complete.</summary>
    public static int EndOf(int season, int type) => (season, type) switch
    {
        (1, 2) => GUIDE_STEP_COMPLETE_SEASON_1_N1,
        (1, 3) => GUIDE_STEP_COMPLETE_SEASON_1_N2,
        (1, 4) => GUIDE_STEP_COMPLETE_SEASON_1_N3,
        _ => GUIDE_STEP_COMPLETE_SEASON_1,
    };
}
