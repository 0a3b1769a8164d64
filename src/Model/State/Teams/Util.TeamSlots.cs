using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>Which teams the player may lead, and what teams are called.</content>
public static partial class Util
{
    private static readonly string[] teamTags = ["OneTag", "TwoTag", "ThreeTag", "FourTag", "FiveTag"];

    public static bool IsTeamPositionUnlock(int index) =>
        PlayerData.Instance is { } player && TeamUnlockTable.Instance.findByPosition(index) is { } rule
        && player.PlayerLevel >= rule.Level && player.RankId >= rule.Rank;

    public static bool IsTeamPositionEmpty(int index) => Player.TeamSetting[index]?.Leader == null;

    /// <summary>The teams that can be led, up to the first that can't.</summary>
    public static int GetTeamUnlockNum() => Enumerable.Range(0, PlayerData.TeamNumber).TakeWhile(IsTeamPositionUnlock).Count();

    /// <summary>The teams with heroes in them.</summary>
    /// <param name="needEmpty">Adds the first team without any at the end.</param>
    public static List<int> GetTeamNotEmptyIndex(bool needEmpty)
    {
        var open = Enumerable.Range(0, PlayerData.TeamNumber).Where(IsTeamPositionUnlock).ToLookup(IsTeamPositionEmpty);
        return [.. open[false], .. open[true].Take(needEmpty ? 1 : 0)];
    }

    /// <summary>The picture that marks the members of a team.</summary>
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
