/*
 * Fills one half of a ranking row with a fighter, or hides it if that side has no fighter at this
 * place. The first places show a medal and the others a number. A click opens the operations page
 * for another player.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Wars;

/// <summary>One participant in the ranking of a war.</summary>
public sealed class WorldWarRankItemChild : Component
{
    private const int Medals = 3;

    public Button ClickButton;
    public Sprite RankIndexSprite;
    public Label RankIndex;
    public Label Name;
    public Label Lable1;
    public Label Lable2;
    public Label Lable3;
    public Node Myself;

    /// <summary>Shows a participant.</summary>
    /// <param name="place">Place in the ranking, from 0.</param>
    public void InitRankData(int place, WorldWarUserInfo? fighter)
    {
        // The two sides can differ in length: with 5 attackers and 3 defenders, the defender's
        // half is null from place 3 on.
        ClickButton.Node.Active = fighter != null;
        if (fighter == null)
            return;
        Name.Text = Util.GetNickName(fighter.Name);
        Lable1.Text = $"{fighter.Score}";
        Lable2.Text = $"{fighter.Kill}";
        Lable3.Text = $"{fighter.Death}";
        Myself.Active = fighter.UserId == Player.PlayerId;
        // Both nodes are set on each call, so nothing remains if the row showed another place
        // before. Place 2 gets the last medal, and place 3 shows "4".
        RankIndexSprite.Node.Active = place < Medals;
        RankIndex.Node.Active = place >= Medals;
        RankIndex.Text = $"{place + 1}";
        if (place < Medals)
            RankIndexSprite.SpriteName = WarNames.Medal(place);
        ClickButton.Click.Set(() =>
        {
            // Fighters with id 0 aren't players, so a click on them does nothing, nor does a click
            // on the player's own entry.
            var isPlayer = fighter.UserId != 0;
            if (isPlayer && !Myself.Active && Door.Exists(PAGE_CHAT_FRIEND_POPUP))
                MenuHelper.ShowPlayerOperationPage(fighter.UserId);
        });
    }
}
