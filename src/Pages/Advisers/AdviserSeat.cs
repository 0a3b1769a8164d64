using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using NetMsg;

namespace Hufu.Pages.Advisers;

/// <summary>A seat in the council: its adviser, their bonus and their current work. The layout is in <c>content/parts/adviser-seat.ui</c>.</summary>
public sealed class AdviserSeat : Component
{
    public CommonHeroEntry Face;
    public Label Name;
    public Label Bonus;
    public Label Work;
    public Button SeatButton;

    /// <summary>Lets this adviser take over a task. Null if the page doesn't have this button.</summary>
    public Button? TrustButton;

    public void Show(WorkAgentFieldItem seat)
    {
        var heroClass = (int)seat.Heroclass;
        var work = Council.WorkIn(seat.Pos);
        var hero = heroClass == 0 ? null : Council.Likeness(heroClass);
        Face.InitHero(hero);
        Name.Text = hero == null ? Util._T("LOC_ADVISER_EMPTY_SEAT") : HeroTexts.Name(hero);
        Bonus.Text = hero == null ? Util._T("LOC_ADVISER_EMPTY_SEAT_FOR") : Council.BonusOf(heroClass);
        Work.Text = hero == null ? "" : Util._T(work?.NameKey ?? "LOC_ADVISER_HAS_TIME");
        Work.Color = Verdict.ColorOf(work == null);
        SeatButton.Text = Util._T(hero == null ? "LOC_ADVISER_APPOINT" : "LOC_ADVISER_REPLACE");
        SeatButton.Disabled = work != null;
        TrustButton?.Node.Active = hero != null;
    }
}
