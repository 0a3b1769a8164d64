/*
 * Fills one row of the list of masters from an Entry, which HeroGuideUI creates and also sorts by.
 * Whether the master receives the player is determined once per Entry, while the remaining waiting
 * time is read anew on each call of Show, so the countdown advances without a new list.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;

namespace Hufu.Pages.Court;

/// <summary>One master: what they offer, the city where they stay, and whether they have time for the player.</summary>
public sealed class HeroGuideRow : Component
{
    public CommonHeroEntry Face;
    public Label Name;
    public Label Offer;
    public Label Place;
    public Label Way;
    public Label State;
    public Button VisitButton;

    internal void Show(Entry master, Action visit)
    {
        var host = master.Host;
        Face.InitHero(host.Likeness());
        Name.Text = host.Name;
        Offer.Text = master.Offer;
        Place.Text = Util.CityName(master.City);
        Way.Text = master.Distance == 0 ? Util._T("LOC_MASTERS_HERE") : Util.GetDistanceText(master.Distance);
        // A refusal takes precedence over the waiting time: a master who doesn't receive the
        // player and is busy for another 60 seconds shows only the refusal.
        if (!master.IsWelcome)
            State.Text = Util._T("LOC_MASTERS_NOT_RECEIVED");
        else if (host.BusySeconds is > 0 and var seconds)
            State.Text = Util._T("LOC_UI_CITYMANSIONHERO_BUSY") + Util.ConvertSecondToCdTime(seconds, showHour: true, showSecond: true);
        else
            State.Text = Util._T("LOC_UI_CITYMANSIONHERO_NOT_BUSY");
        State.Color = Verdict.ColorOf(master.IsFree);
        // A busy master keeps the button; only one who doesn't receive the player loses it.
        VisitButton.Node.Active = master.IsWelcome;
        VisitButton.Click.Set(visit);
    }

    internal sealed record Entry(Host Host, int City, string Offer, int Distance)
    {
        public bool IsWelcome { get; } = Util.IsCanVisitByClass(Host.Class);

        public bool IsFree => IsWelcome && Host.BusySeconds <= 0;
    }
}
