/*
 * Fills the award list from the table of rank bands and looks up the band that holds the player's
 * rank; that one lookup marks the matching row, supplies the own prizes and decides between them
 * and the empty tip.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Arena;

/// <summary>Lists the daily award for each range of ranks in the arena. Also shows the player's own rank, best rank and daily award.</summary>
public sealed class PvpRankUI : ArenaPanel
{
    public Label RankPlayerName;
    public Label RankPlayerRank;
    public Label HighestRank;
    public Label HighestRankTime;
    public PrizeRow OwnPrizes;
    public Node EmptyTip;

    public void InitPanel()
    {
        var bands = PvpRankAwardTable.Instance;
        var none = Util._T("LOC_UI_PVP_NOT_HAS_RANK");
        var own = bands.find(static band => Player.PvpRank >= band.Rank[0] && Player.PvpRank < band.Rank[1]);
        Open<PvpAwardEntry>(bands.NumRows, (row, i) =>
        {
            // The upper bound in the table is exclusive, as in the lookup above, so the last rank
            // shown is one less. Bounds 4 and 11 give "4-10", while 1 and 2 give just "1".
            var (first, last) = (bands.row(i).Rank[0], bands.row(i).Rank[1] - 1);
            row.InitData(Util.Fill("LOC_UI_PVP_RANK_VALUE", first == last ? $"{first}" : $"{first}-{last}"), bands.row(i).AwardID);
            row.Tag.Node.Active = bands.row(i) == own;
        });

        RankPlayerName.Text = Player.PlayerName;
        RankPlayerRank.Text = PvpUI.IsRanked ? $"{Player.PvpRank}" : none;
        HighestRank.Text = Player.PvpHighestRank == 0 ? none : $"{Player.PvpHighestRank}";
        // A best rank of 0 means that there is none yet, so its time isn't formatted either.
        HighestRankTime.Text = Player.PvpHighestRank == 0
            ? "--"
            : $"{Wording.Date(Player.PvpHighestRankTime)}  {Util.GetTime(Player.PvpHighestRankTime)}";
        EmptyTip.Active = own == null;
        OwnPrizes.Node.Active = own != null;
        if (own != null)
            OwnPrizes.Show(own.AwardID);
    }
}
