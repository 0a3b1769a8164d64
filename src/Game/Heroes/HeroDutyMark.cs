using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>Says on the card of a hero who can be chosen what his troop does meanwhile, when it is away. Its part is "duty-mark".</summary>
public sealed class HeroDutyMark : Component
{
    public Label DutyLabel;

    public void Show(LocalHeroData? hero)
    {
        var team = hero == null ? -1 : Player.TeamOf(hero.UID);
        DutyLabel.Text = team < 0 || Util.CanTeamMove(team) ? "" : Util.GetTeamStatus(team, null);
        Node.Active = DutyLabel.Text.Length > 0;
    }
}
