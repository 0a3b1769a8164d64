/*
 * Writes the player's current balances into the labels whenever Refresh runs, formatted by
 * Util.GetNumber.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Quests;

/// <summary>Shows the player's stock of the goods that quests ask for.</summary>
public sealed class HandInPurse : PagePart
{
    public Label ContributionLabel;
    public Label CoinLabel;
    public Label WingLabel;
    public Label ReputationLabel;
    public Label ExploitLabel;

    protected override void Refresh()
    {
        ContributionLabel.Text = Util.GetNumber(Player.Contribution);
        CoinLabel.Text = Util.GetNumber(Player.NormalMoney);
        // Bound and unbound special money count as one stock here: 30 and 12 are shown as 42.
        WingLabel.Text = Util.GetNumber(Player.SpecialMoney + Player.BindSpecialMoney);
        ReputationLabel.Text = Util.GetNumber(Player.Reputation);
        ExploitLabel.Text = Util.GetNumber(Player.Exploit);
    }
}
