using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.World;

/// <summary>Finds out which stage of the world's development a country has reached, and what each stage allows.</summary>
public static class TheWorldTrendHelper
{
    /// <summary>
    /// Value of <see cref="TheWorldTrendRightData.Type"/> in rows that limit the level of heroes. A country gets a higher limit by finishing stages
    /// of the world's development.
    /// </summary>
    public const int HeroLevelRight = 3;

    public const int TitleRight = 1;
    public const int CityLevelRight = 2;

    /// <summary>Achievements with this value in their Event column require a country to own a certain number of cities.</summary>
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

    /// <summary>Returns the name of a stage in a country's development. Empty if the country has no such stage.</summary>
    public static string NameOf(int forceId, int stage) => RowOf(forceId, stage) is { } row ? Util._T(row.Name) : "";

    /// <summary>
    /// Returns the number of cities that a country needs to finish a stage of the world's development. Returns 0 if the stage doesn't require any
    /// cities.
    /// </summary>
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
    /// Returns a limit that depends on how far a country has developed, for example the highest level of the cities that the country can attack. If
    /// the limit is 0, no level is allowed yet.
    /// </summary>
    /// <param name="stage">The last stage of development that the country has finished.</param>
    /// <param name="type">The kind of limit, for example <see cref="CityLevelRight"/>.</param>
    public static int GetCurrentStageMaxValueByType(int forceId, int stage, int type) =>
        GetTheWorldTrendRights(forceId, stage).Where(right => right.Type == type).Select(static right => right.Data).Append(0).Max();

    public static int GetCurrentStageUpgradeTitleMaxTitle(int forceId, int stage) => GetCurrentStageMaxValueByType(forceId, stage, TitleRight);

    public static int GetCurrentStageDeclareWarCityMaxLv(int forceId, int stage) => GetCurrentStageMaxValueByType(forceId, stage, CityLevelRight);

    /// <summary>
    /// Returns which stage of the world's development a country must finish to get a right, for example the right to declare war on cities of level
    /// 3. The result is the localization key of the stage's name, or empty if no stage gives this right.
    /// </summary>
    /// <param name="forceId">Id of the country.</param>
    /// <param name="level">The level for which the country needs the right, such as the level of the city.</param>
    /// <param name="type">The type of the right.</param>
    public static string GetRightValueByType(int forceId, int level, int type) => TheWorldTrendTrendTable.Instance
        .find(row => row.ForceID == forceId && GetTheWorldTrendRights(forceId, row.ID).Exists(right => right.Type == type && right.Data >= level))
        ?.Name ?? "";

    private static TheWorldTrendTrendData? RowOf(int forceId, int stage) =>
        TheWorldTrendTrendTable.Instance.find(row => row.ForceID == forceId && row.ID == stage);
}
