using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Lets the player choose between several cards of the same hero. The page has two uses. To promote the hero, the player chooses any number of cards
/// to give up. To add the hero to a team, the player chooses a single card.
/// </summary>
public sealed class HeroSelectUI : PopupPage
{
    public Node ColliderObject;
    public Node CloseButton;
    public UIBetterScrollView CardScrollView;
    public UIBetterWrapContent CardWrapContent;
    public Label? CountLabel;
    public Button OkButton;

    private MenuHelper.HeroStarUpSelectDataWrapper? request;
    private List<LocalHeroData> heroes = [];
    private List<LocalHeroData> chosen = [];

    /// <summary>Whether the player selects cards for a star-up. If false, the player selects a hero for a team.</summary>
    public bool IsStarUp { get; set; }

    private FateTeamType? Place => IsStarUp ? null : request?.mPageType switch
    {
        TroopPageType.PVE => FateTeamType.PVE,
        TroopPageType.PVP => FateTeamType.PVP,
        _ => FateTeamType.TEAM,
    };

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton);
        OkButton.Click.Set(() =>
        {
            Leave();
            request?.Callback?.Invoke(chosen.ConvertAll(static hero => hero.UID));
        });
        CardWrapContent.onUpdateItem = item =>
        {
            var card = item.trans.Get<StartupSelectItem>()!;
            card.InitData(heroes[item.actualIndex], HeroInfoType.Formation, Place);
            card.SetSelected(chosen.Contains(card.HeroData));
            Events.Of(card).Click.Set(() => Toggle(card));
        };
    }

    protected override void _prepare_()
    {
        request = InitialData as MenuHelper.HeroStarUpSelectDataWrapper;
        heroes = request == null ? [] : request.HerosList ?? CardsLike(request.Hero);
        chosen = [.. (request?.SelectHeroes ?? []).Select(Player.GetHeroByUid).OfType<LocalHeroData>()];
        CardWrapContent.MaxSize = 0;
        CardWrapContent.MaxSize = heroes.Count;
        CardScrollView.ResetToStart();
        ShowChoice();
    }

    private List<LocalHeroData> CardsLike(LocalHeroData hero) =>
        IsStarUp ? Player.GetStarUpCostHero(hero, removeNotEat: false) : Player.GetHeroesByClass(hero.BaseHeroData.Class);

    private void Toggle(StartupSelectItem card)
    {
        if (!card.CanSelect)
        {
            Tip.Say("LOC_UI_HEROLIST_SPLIT_TIP");
            return;
        }

        if (!IsStarUp)
            chosen.Clear();
        if (!chosen.Remove(card.HeroData))
            chosen.Add(card.HeroData);
        ShowChoice();
    }

    private void ShowChoice()
    {
        CardWrapContent.UpdateAllItem();
        CountLabel?.Text = Util.Fill("LOC_HERO_CHOSEN_CARDS", chosen.Sum(static hero => hero.RealCardNum));
        OkButton.Disabled = !IsStarUp && chosen.Count == 0;
    }
}
