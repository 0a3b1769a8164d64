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

    /// <param name="isTask">Whether the hero is being selected for work in a city. Heroes who are away with a team are then marked "By letter",
    /// because they can do this work by sending letters.</param>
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
