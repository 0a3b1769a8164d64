using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>Says on the card of a hero who can be chosen what his troop does meanwhile, when it is away. Its part is "duty-mark".</summary>
public sealed class HeroDutyMark : Component
{
    public Label DutyLabel;

    public static bool IsAway(LocalHeroData hero) => Player.TeamOf(hero.UID) is >= 0 and var team && !Util.CanTeamMove(team);

    public void Show(LocalHeroData? hero)
    {
        DutyLabel.Text = hero != null && IsAway(hero) ? Util.GetTeamStatus(Player.TeamOf(hero.UID), null) : "";
        Node.Active = DutyLabel.Text.Length > 0;
    }
}
