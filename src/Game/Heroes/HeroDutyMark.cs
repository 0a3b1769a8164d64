using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>Says on the card of a hero who can be chosen what his troop does meanwhile, when it is away. Its part is "duty-mark".</summary>
public sealed class HeroDutyMark : Component
{
    public Label DutyLabel;

    /// <param name="isTask">He is wanted for work in a city, to which he helps by letter.</param>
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
