using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Battle;

/// <summary>The center of the arena's victory page: the change of rank, the medals, and the reward for a new best rank.</summary>
public sealed class ArenaResult : Component
{
    /// <summary>X position of the old rank when the new one is shown beside it.</summary>
    private const float BesideNewRank = -150;

    public Label PvpOldRank;
    public Label PvpNewRank;
    public Label ActiveAdd;
    public Node Medals;
    public Label MedalsAdd;
    public Node PvpHighestAeard;
    public Label PvpAwardValue;
    public Node PvpExceptionTip;

    /// <summary>Returns the reward for a new best rank. The player gets an amount for each rank by which they have improved.</summary>
    /// <param name="best">The new rank. If it isn't better than the former best rank, the reward is 0.</param>
    /// <param name="former">The best rank before the battle.</param>
    /// <param name="bands">Table rows with the amounts. Each row contains a range of ranks. Despite its name, <c>AwardID</c> is the amount for each
    /// rank in this range.</param>
    public static int RewardBetween(int best, int former, IEnumerable<PvpHighRankAwardData> bands) =>
        bands.Sum(band => (int)MathF.Ceiling(band.AwardID * Math.Max(0, Math.Min(former, band.Rank[1]) - Math.Max(best, band.Rank[0]))));

    /// <param name="former">The best rank before the battle; 0 for none.</param>
    /// <param name="award">The server's award for the victory.</param>
    public void InitPvpPanel(int former, Award? award)
    {
        var bands = PvpHighRankAwardTable.Instance.filter(static _ => true);
        var before = Player.PvpOldRank;
        var after = Player.PvpNewRank;
        ActiveAdd.Text = "+2";
        var medals = award?.Items.Where(IsMedals).Sum(static item => (int)item.Num) ?? 0;
        Medals.Active = medals > 0;
        MedalsAdd.Text = $"+{medals}";
        PvpExceptionTip.Active = before == 0 && after == 0;
        PvpNewRank.Node.Active = before != after;
        PvpOldRank.Node.LocalPosition = PvpOldRank.Node.LocalPosition with { X = before != after ? BesideNewRank : 0 };
        PvpNewRank.Text = $"{after}";
        if (before == after)
            PvpOldRank.Text = $"{Player.PvpRank}{Util._T("LOC_UI_PVP_RANK_NO_CHANGE")}";
        else
            PvpOldRank.Text = before == 0 ? Util._T("LOC_UI_PVP_NOT_HAS_RANK") : $"{before}";
        var reward = 0;
        if (after != 0)
            reward = RewardBetween(after, former == 0 ? bands[^1].Rank[1] - 1 : former, bands);
        PvpHighestAeard.Active = reward > 0;
        PvpAwardValue.Text = $"{reward}";
    }

    private static bool IsMedals(AwardItem item) => item is { Type: (uint)AwardItemType.USER_ATTR, Id: USER_ATTR.SVR_FOREVER_ARENA_PVP_MEDAL };
}
