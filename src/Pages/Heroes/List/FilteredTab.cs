using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Heroes;

/// <summary>Base class for the tabs of the roster where the player can filter the heroes. The filter is removed when the tab closes.</summary>
public abstract class FilteredTab : RosterTab
{
    public Button FilterBtn;
    public HeroListFilterUI HeroFilterUI;

    protected HeroFilter Filter { get; private set; } = HeroFilter.None;

    /// <summary>Builds the list again, with the current filter.</summary>
    protected abstract void Rebuild();

    protected override void OnWake() => FilterBtn.Click.Set(() => HeroFilterUI.Open(Filter));

    protected override void Follow(Following on)
    {
        Take(HeroFilter.None);
        on.Hear(Const.UIEvents.EVENT_HERO_LIST_FILTER_HERO, (MenuHelper.FilterHeroArgs args) =>
        {
            var chosen = new HeroFilter(args.FilterStar, args.FilterForce, args.FilterLegion);
            if (chosen == Filter)
                return;
            Take(chosen);
            Rebuild();
        });
    }

    private void Take(HeroFilter filter)
    {
        Filter = filter;
        FilterBtn.Selected = filter != HeroFilter.None;
    }
}
