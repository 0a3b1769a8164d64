/*
 * Copies the player's own totals from the server's ranking answer into one line of labels.
 * WorldWarRankUI hides the line while it prepares, and initSelf makes it visible once the data is
 * there.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Pages.Wars;

/// <summary>The player's own result, shown below the ranking of a war.</summary>
public sealed class WorldWarRankEntry : Component
{
    public Label Rank;
    public Label Name;
    public Label Num;
    public Label Exploit;
    public Label Kill;
    public Label Death;

    public void initSelf(WorldWarTopListAck own)
    {
        Node.Active = true;
        // Rank 0 means that the player isn't in the ranking, so a different text is chosen.
        Rank.Text = Util.Fill(own.TolRank == 0 ? "LOC_UI_RANK_LIST_NOTRANKLIST" : "LOC_UI_PVP_RANK_VALUE", own.TolRank);
        Name.Text = Util.GetNickName(Player.PlayerName);
        Num.Text = $"{own.TolScore}";
        Exploit.Text = $"{own.TolExploit}";
        Kill.Text = $"{own.Kill}";
        Death.Text = $"{own.Death}";
    }
}
