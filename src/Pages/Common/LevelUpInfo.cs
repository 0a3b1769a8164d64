using Hufu.Game.Design;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>A value that grows with the player's level.</summary>
public readonly record struct LevelUpInfo(string Title, int PreValue, int CurValue)
{
    /// <summary>Returns the values that have grown because the player has reached a new level.</summary>
    /// <param name="worldLimit">The highest hero level that the current stage of the world allows.</param>
    public static IEnumerable<LevelUpInfo> Of(PlayerData player, int worldLimit)
    {
        yield return new("LOC_UI_LEVEL_UP_TITLE_1", getHeroLevelLimit(player, worldLimit, last: 1), getHeroLevelLimit(player, worldLimit, last: 0));

        if (int.TryParse(ParameterActivityTable.Instance.findByName(ActivityParameter.NEWADV_LVUP_ADDUSE)?.Value, out var added) && added > 0)
        {
            var adventures = player.AdvDataNew;
            var giver = adventures.getWareDataBgType(AdvantureDataNew.Innkeeper) is { ActFlag: 1 } innkeeper
                ? innkeeper
                : adventures.getWareDataBgType(AdvantureDataNew.Stranger);
            var uses = Math.Max(added, giver?.UseCount ?? 0);
            yield return new("LOC_UI_LEVEL_UP_TITLE_2", uses - added, uses);
        }

        var points = PlayerCaptainPointTable.Instance;
        if (points.findByLevel(player.PlayerLevel - 1) is { } before && points.findByLevel(player.PlayerLevel) is { } now && now.CaptainPoint > before.CaptainPoint)
            yield return new("LOC_UI_LEVEL_UP_TITLE_3", before.CaptainPoint, now.CaptainPoint);
    }

    private static int getHeroLevelLimit(PlayerData player, int worldLimit, int last) => PlayerCommonDataTable.Instance is { NumRows: > 0 } rules
        ? Math.Min(worldLimit, (int)rules.row(0).PlayerLevelLimit(new HeroLevelExpressionData()) - last)
        : player.PlayerLevel;
}
