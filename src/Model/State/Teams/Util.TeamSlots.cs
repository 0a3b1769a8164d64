using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>Which teams the player has unlocked, and the names of teams.</content>
public static partial class Util
{
    private static readonly string[] teamTags = ["OneTag", "TwoTag", "ThreeTag", "FourTag", "FiveTag"];

    public static bool IsTeamPositionUnlock(int index) =>
        PlayerData.Instance is { } player && TeamUnlockTable.Instance.findByPosition(index) is { } rule
        && player.PlayerLevel >= rule.Level && player.RankId >= rule.Rank;

    public static bool IsTeamPositionEmpty(int index) => Player.TeamSetting[index]?.Leader == null;

    /// <summary>Returns the number of unlocked teams. Counts only up to the first locked team.</summary>
    public static int GetTeamUnlockNum() => Enumerable.Range(0, PlayerData.TeamNumber).TakeWhile(IsTeamPositionUnlock).Count();

    /// <summary>Returns the indexes of the unlocked teams that have heroes.</summary>
    /// <param name="needEmpty">Whether to add the first unlocked team that has no heroes, at the end of the list.</param>
    public static List<int> GetTeamNotEmptyIndex(bool needEmpty)
    {
        var open = Enumerable.Range(0, PlayerData.TeamNumber).Where(IsTeamPositionUnlock).ToLookup(IsTeamPositionEmpty);
        return [.. open[false], .. open[true].Take(needEmpty ? 1 : 0)];
    }

    /// <summary>Returns the name of an icon that shows to which team a hero belongs.</summary>
    public static string GetTeamTagName(TroopPageType type, int index) => type switch
    {
        TroopPageType.PVE => "Pve_",
        TroopPageType.PVP => "Pvp_",
        TroopPageType.TEAM => "Team_",
        _ => "",
    } + teamTags.ElementAtOrDefault(index);

    public static string GetTeamName(TroopPageType type, int index) => type switch
    {
        TroopPageType.PVE => _T($"LOC_UI_FORMATION_SETTING_{index + 1}"),
        TroopPageType.PVP => _T($"LOC_UI_FONT_SERIF_PVP_TEAM_NAME_STRING_{index + 1}"),
        TroopPageType.TEAM => _T($"LOC_UI_FONT_SERIF_TEAM_NAME_STRING_{index + 1}"),
        _ => "",
    };

    public static FateTeamType GetTeamTypeByType(TroopPageType type) => type switch
    {
        TroopPageType.PVE => FateTeamType.PVE,
        TroopPageType.PVP => FateTeamType.PVP,
        TroopPageType.TEAM => FateTeamType.TEAM,
        _ => FateTeamType.None,
    };
}
