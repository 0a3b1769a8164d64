using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.World;

/// <summary>Tells how far the times have come, and what each of their stages allows.</summary>
public static class TheWorldTrendHelper
{
    /// <summary>The kind of right that caps the level of heroes.</summary>
    public const int HeroLevelRight = 3;

    public const int TitleRight = 1;
    public const int CityLevelRight = 2;

    /// <summary>The kind of achievement that counts the cities of a force.</summary>
    private const int CitiesHeld = 1;

    private static readonly int[] firstRights = [16, 21, 31];

    /// <summary>A stage that is not finished yet counts as the one before. After an error nobody is called.</summary>
    public static void GetCurrentStage(Action<int> callback) => Util.AskWhileWaiting(MessageId.CSGetTheWorldTrendStage, null, reply =>
    {
        if (reply.GetData<SCGetTheWorldTrendStage>() is { } stage)
            callback(StageOf(stage));
    });

    public static int StageOf(SCGetTheWorldTrendStage told) => (int)told.Stage - (told.Isfinished ? 0 : 1);

    /// <summary>Empty for a stage that the force doesn't have.</summary>
    public static string NameOf(int forceId, int stage) => RowOf(forceId, stage) is { } row ? Util._T(row.Name) : "";

    /// <summary>With so many cities a force finishes the stage; 0 when none are asked for.</summary>
    public static int CitiesFor(int forceId, int stage)
    {
        var targets = RowOf(forceId, stage)?.TargetsOr ?? [];
        return TheWorldTrendAchievementTable.Instance.find(row => row.Event == CitiesHeld && targets.Contains(row.ID))?.Target ?? 0;
    }

    /// <summary>Stage 0, before any is finished, is the same for all forces. What the tables don't have is left out.</summary>
    public static List<TheWorldTrendRightData> GetTheWorldTrendRights(int forceId, int stage)
    {
        var ids = stage == 0 ? firstRights : RowOf(forceId, stage)?.Rigths ?? [];
        return [.. ids.Select(static id => TheWorldTrendRightTable.Instance.find(right => right.ID == id)).OfType<TheWorldTrendRightData>()];
    }

    /// <summary>0 when the stage grants no such right.</summary>
    public static int GetCurrentStageMaxValueByType(int forceId, int stage, int type) =>
        GetTheWorldTrendRights(forceId, stage).Where(right => right.Type == type).Select(static right => right.Data).Append(0).Max();

    public static int GetCurrentStageUpgradeTitleMaxTitle(int forceId, int stage) => GetCurrentStageMaxValueByType(forceId, stage, TitleRight);

    public static int GetCurrentStageDeclareWarCityMaxLv(int forceId, int stage) => GetCurrentStageMaxValueByType(forceId, stage, CityLevelRight);

    /// <summary>The text key of the name of the force's first stage that allows a level; empty when none does.</summary>
    public static string GetRightValueByType(int forceId, int level, int type) => TheWorldTrendTrendTable.Instance
        .find(row => row.ForceID == forceId && GetTheWorldTrendRights(forceId, row.ID).Exists(right => right.Type == type && right.Data >= level))
        ?.Name ?? "";

    private static TheWorldTrendTrendData? RowOf(int forceId, int stage) =>
        TheWorldTrendTrendTable.Instance.find(row => row.ForceID == forceId && row.ID == stage);
}
