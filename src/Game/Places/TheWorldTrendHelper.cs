using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.World;

/// <summary>Finds out which stage of the world's development a country has reached, and what each stage allows.</summary>
public static class TheWorldTrendHelper
{
    // Values of TheWorldTrendRightData.Type.
    public const int TitleRight = 1;
    public const int CityLevelRight = 2;
    public const int HeroLevelRight = 3;

    private const int CitiesOwnedEvent = 1;

    private static readonly int[] rightsBeforeFirstStage = [16, 21, 31];

    /// <summary>
    /// Asks the server which stage of the world's development the player's country has finished last. The callback isn't called after an error.
    /// </summary>
    public static void GetCurrentStage(Action<int> callback) => Util.AskWhileWaiting(MessageId.CSGetTheWorldTrendStage, null, reply =>
    {
        if (reply.GetData<SCGetTheWorldTrendStage>() is { } stage)
            callback(StageOf(stage));
    });

    public static int StageOf(SCGetTheWorldTrendStage told) => (int)told.Stage - (told.Isfinished ? 0 : 1);

    public static string NameOf(int forceId, int stage) => RowOf(forceId, stage) is { } row ? Util._T(row.Name) : "";

    /// <summary>Returns how many cities are enough for a country to finish a stage.</summary>
    public static int CitiesFor(int forceId, int stage)
    {
        var targets = RowOf(forceId, stage)?.TargetsOr ?? [];
        return TheWorldTrendAchievementTable.Instance.find(row => row.Event == CitiesOwnedEvent && targets.Contains(row.ID))?.Target ?? 0;
    }

    /// <summary>Returns what the players of a country are allowed to do, for example to train heroes up to level 45.</summary>
    /// <param name="stage">The last stage that the country has finished; 0 if there is none.</param>
    public static List<TheWorldTrendRightData> GetTheWorldTrendRights(int forceId, int stage)
    {
        var ids = stage == 0 ? rightsBeforeFirstStage : RowOf(forceId, stage)?.Rigths ?? [];
        return [.. ids.Select(static id => TheWorldTrendRightTable.Instance.find(right => right.ID == id)).OfType<TheWorldTrendRightData>()];
    }

    /// <summary>Returns the highest level that a country's stage of development allows, for example the maximum level of heroes.</summary>
    /// <param name="stage">The last stage that the country has finished.</param>
    /// <param name="type">What the level belongs to, for example <see cref="HeroLevelRight"/> for heroes.</param>
    public static int GetCurrentStageMaxValueByType(int forceId, int stage, int type) =>
        GetTheWorldTrendRights(forceId, stage).Where(right => right.Type == type).Select(static right => right.Data).Append(0).Max();

    public static int GetCurrentStageUpgradeTitleMaxTitle(int forceId, int stage) => GetCurrentStageMaxValueByType(forceId, stage, TitleRight);

    public static int GetCurrentStageDeclareWarCityMaxLv(int forceId, int stage) => GetCurrentStageMaxValueByType(forceId, stage, CityLevelRight);

    /// <summary>
    /// Returns the stage of development that a country must finish to unlock a level. For example, for level 5 and the type <see
    /// cref="CityLevelRight"/>, this is the stage after which the country's players may declare war on cities of level 5.
    /// </summary>
    /// <param name="level">The level to unlock.</param>
    /// <param name="type">What the level belongs to, for example <see cref="CityLevelRight"/> for cities.</param>
    /// <returns>The localization key of the stage's name. Empty if no stage unlocks the level.</returns>
    public static string GetRightValueByType(int forceId, int level, int type) => TheWorldTrendTrendTable.Instance
        .find(row => row.ForceID == forceId && GetTheWorldTrendRights(forceId, row.ID).Exists(right => right.Type == type && right.Data >= level))
        ?.Name ?? "";

    private static TheWorldTrendTrendData? RowOf(int forceId, int stage) =>
        TheWorldTrendTrendTable.Instance.find(row => row.ForceID == forceId && row.ID == stage);
}
