using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.World;

/// <summary>Finds out which stage of the world's development a country has reached, and what each stage allows.</summary>
public static class TheWorldTrendHelper
{
    /// <summary>Type of the limit for the level of heroes. Countries raise their limits by finishing stages.</summary>
    public const int HeroLevelRight = 3;

    public const int TitleRight = 1;
    public const int CityLevelRight = 2;

    /// <summary>Value in the Event column of achievements for owning a number of cities.</summary>
    private const int CitiesHeld = 1;

    private static readonly int[] firstRights = [16, 21, 31];

    /// <summary>
    /// Asks the server which stage of the world's development the player's country has finished last. The callback isn't called after an error.
    /// </summary>
    public static void GetCurrentStage(Action<int> callback) => Util.AskWhileWaiting(MessageId.CSGetTheWorldTrendStage, null, reply =>
    {
        if (reply.GetData<SCGetTheWorldTrendStage>() is { } stage)
            callback(StageOf(stage));
    });

    public static int StageOf(SCGetTheWorldTrendStage told) => (int)told.Stage - (told.Isfinished ? 0 : 1);

    /// <summary>Returns the name of a stage of the world's development. The text is empty if the country has no such stage.</summary>
    public static string NameOf(int forceId, int stage) => RowOf(forceId, stage) is { } row ? Util._T(row.Name) : "";

    /// <summary>Returns the number of cities that a country needs to finish the stage, or 0 if the stage doesn't require any.</summary>
    public static int CitiesFor(int forceId, int stage)
    {
        var targets = RowOf(forceId, stage)?.TargetsOr ?? [];
        return TheWorldTrendAchievementTable.Instance.find(row => row.Event == CitiesHeld && targets.Contains(row.ID))?.Target ?? 0;
    }

    /// <summary>
    /// Returns the limits for a country that has finished the given stage of its development, for example the maximum level of heroes. Stage 0 means
    /// that the country hasn't finished any stage.
    /// </summary>
    public static List<TheWorldTrendRightData> GetTheWorldTrendRights(int forceId, int stage)
    {
        var ids = stage == 0 ? firstRights : RowOf(forceId, stage)?.Rigths ?? [];
        return [.. ids.Select(static id => TheWorldTrendRightTable.Instance.find(right => right.ID == id)).OfType<TheWorldTrendRightData>()];
    }

    /// <summary>
    /// Returns the highest level that a country's stage allows, for example the highest level of the cities that the country can attack. Returns 0 if
    /// the stage doesn't allow this at all.
    /// </summary>
    /// <param name="stage">The last stage that the country has finished.</param>
    /// <param name="type">What the level is about, for example <see cref="CityLevelRight"/>.</param>
    public static int GetCurrentStageMaxValueByType(int forceId, int stage, int type) =>
        GetTheWorldTrendRights(forceId, stage).Where(right => right.Type == type).Select(static right => right.Data).Append(0).Max();

    public static int GetCurrentStageUpgradeTitleMaxTitle(int forceId, int stage) => GetCurrentStageMaxValueByType(forceId, stage, TitleRight);

    public static int GetCurrentStageDeclareWarCityMaxLv(int forceId, int stage) => GetCurrentStageMaxValueByType(forceId, stage, CityLevelRight);

    /// <summary>
    /// Countries get rights by finishing stages of the world's development, for example the right to declare war on cities of level 3. Returns the
    /// localization key for the name of the first stage that grants a right. Returns an empty text if no stage does.
    /// </summary>
    /// <param name="forceId">Id of the country.</param>
    /// <param name="level">The level that the right must include, such as the level of the city.</param>
    /// <param name="type">The type of the right.</param>
    public static string GetRightValueByType(int forceId, int level, int type) => TheWorldTrendTrendTable.Instance
        .find(row => row.ForceID == forceId && GetTheWorldTrendRights(forceId, row.ID).Exists(right => right.Type == type && right.Data >= level))
        ?.Name ?? "";

    private static TheWorldTrendTrendData? RowOf(int forceId, int stage) =>
        TheWorldTrendTrendTable.Instance.find(row => row.ForceID == forceId && row.ID == stage);
}
