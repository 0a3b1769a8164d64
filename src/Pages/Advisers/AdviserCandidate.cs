/*
 * Shows a hero with either a button to appoint them or a text that says why this isn't possible.
 * The caller supplies the action behind the button, so the row decides only whether it is offered.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Tables;

namespace Hufu.Pages.Advisers;

/// <summary>A hero who could take a seat in the council.</summary>
public sealed class AdviserCandidate : Component
{
    public CommonHeroEntry Face;
    public Label Name;
    public Label Bonus;
    public Label State;
    public Button AppointButton;

    internal void Show(WorkAgentHeroData candidate, Action appoint)
    {
        var heroClass = candidate.HeroClassID;
        var isSeated = Player.FieldData.Exists(seat => seat.Heroclass == heroClass);
        // Falls back to a sample card at level 1, so heroes whom the player lacks can be shown
        // too.
        var hero = Council.Likeness(heroClass);
        Face.InitHero(hero);
        Name.Text = HeroTexts.Name(hero);
        Bonus.Text = Council.BonusOf(heroClass);
        State.Text = Util._T(isSeated ? "LOC_ADVISER_IS_SEATED" : "LOC_ADVISER_SERVES_ELSEWHERE");
        // Needs a hero who serves the player and has no seat yet. The state text is visible
        // exactly when the button isn't.
        AppointButton.Node.Active = Council.Serves(heroClass) && !isSeated;
        State.Node.Active = !AppointButton.Node.Active;
        AppointButton.Click.Set(appoint);
    }
}
