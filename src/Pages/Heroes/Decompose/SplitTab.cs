/*
 * Offers the heroes that have something to undo, and tracks at most one picked hero. Rebuild
 * filters and orders the list and drops the pick; Tapped sets or clears it. Both go through Pick,
 * which keeps the button and the label in line with the picked hero.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Lets the player select a promoted or awakened hero, and opens the page for splitting this hero. Splitting undoes all promotions and awakenings of
/// the hero, and gives back the cards that were used for them.
/// </summary>
public sealed class SplitTab : FilteredTab
{
    public Button SplitBtn;
    public Label SplitLabel;

    private List<LocalHeroData> heroes = [];
    private LocalHeroData? picked;

    protected override void OnWake()
    {
        base.OnWake();
        // The button is disabled while nothing is picked, which is what picked! relies on.
        SplitBtn.Click.Set(() => MenuManager.Instance.showPage(Const.Menu.PAGE_HERO_SPLIT, new Const.HeroSplitData(picked!.UID, isSplit =>
        {
            if (isSplit && IsFollowing)
                StartFollowing();
        })));
    }

    protected override void Refresh() => Rebuild();

    protected override void Rebuild()
    {
        heroes = HeroOrder.ForSplitting(Player.Heroes.Where(hero => (hero.HeroStarLevel > 0 || hero.Children.Count > 0) && Filter.Passes(hero)));
        // Has to come before ShowCells, because Fill compares each hero with the pick to draw the
        // check mark.
        Pick(null);
        ShowCells(heroes.Count, fromStart: true);
    }

    protected override void Fill(Node cell, int index) => cell.Get<HeroPickCard>()!.InitData(heroes[index], heroes[index] == picked);

    protected override void Tapped(Node cell, int index)
    {
        if (Player.GetIsTeam(heroes[index].UID))
        {
            Tip.Say("LOC_UI_HEROLIST_SPLIT_TIP");
            return;
        }

        // Tapping the picked hero again clears the pick. RefillCells then redraws the cells, since
        // the check mark may also have to vanish from another card.
        Pick(heroes[index] == picked ? null : heroes[index]);
        RefillCells();
    }

    private static string Describe(LocalHeroData hero)
    {
        var color = hero.Children.Count switch
        {
            1 => "[4489f0]",
            2 => "[cc5dcd]",
            _ => "",
        };
        var stage = HeroTexts.Stage(hero.HeroStarLevel, hero.Children.Count);
        return $"{Util._T("LOC_UI_FONT_10568")} {HeroTexts.Name(hero)} {Wording.Level(hero.HeroLevel)} {color}{stage}";
    }

    private void Pick(LocalHeroData? hero)
    {
        picked = hero;
        SplitBtn.Disabled = hero == null;
        SplitLabel.Text = hero == null ? Util._T("LOC_UI_HEROLIST_SPLIT_TIP_1") : Describe(hero);
    }
}
