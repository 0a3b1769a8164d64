using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>
/// Shows what a hero's troop is doing while it is away. Used on the cards of heroes that the player can select. To show it, add the part "duty-mark"
/// to the card's layout.
/// </summary>
public sealed class HeroDutyMark : Component
{
    public Label DutyLabel;

    /// <summary>Shows a mark if the hero is away with a team. The mark says what the team is doing.</summary>
    /// <param name="isTask">True if the hero is shown for a quest in a city. The mark then says "By letter", because heroes who are away can help
    /// with such a quest by letter.</param>
    public void Show(LocalHeroData? hero, bool isTask = false)
    {
        var team = hero == null ? -1 : Player.TeamOf(hero.UID);
        var isAway = team >= 0 && !Util.CanTeamMove(team);
        DutyLabel.Text = (isAway, isTask) switch
        {
            (true, true) => Util._T("LOC_UI_CONSTRUCT_QUEST_LETTER"),
            (true, false) => Util.GetTeamStatus(team, null),
            _ => "",
        };
        Node.Active = DutyLabel.Text.Length > 0;
    }
}
