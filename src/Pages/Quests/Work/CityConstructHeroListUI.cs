/*
 * Works on a private copy of the player's choice. Follow copies the stored team into chosen and
 * sorts the heroes, clicks on rows change only chosen, and Leave hands the result back to Player.
 * Whether the page was opened for an adventure decides which stored team, which rest time and
 * which measure of usefulness apply.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Quests;

/// <summary>
/// Lets the player choose up to five heroes for work in a city or for an adventure. The most useful heroes come first. The chosen heroes are stored
/// in <c>PlayerData</c>, where other pages read them.
/// </summary>
public sealed class CityConstructHeroListUI : PopupPage
{
    public UIBetterWrapContent HeroWrapContent;
    public Label ChosenLabel;
    public Button CloseButton;
    public Button DoneButton;
    public Node ColliderObject;

    private List<LocalHeroData> heroes = [];
    private List<LocalHeroData> chosen = [];

    /// <summary>The conditions of the adventure; null for work in a city.</summary>
    private List<string>? Conditions => InitialData is Const.AdvConstructList { isAdv: true } adventure ? adventure.target : null;

    private bool IsAdventure => Conditions != null;

    /// <summary>
    /// Only the last condition is parsed, and again on each read. No conditions, or an empty list,
    /// give the default value.
    /// </summary>
    private GovernanceCondition Demand => Conditions is [.., var last] ? GovernanceCondition.Parse(last) : default;

    protected override void _init_()
    {
        // All three ways out run the same Leave, so the choice is stored whichever of them is
        // used.
        LeaveBy(CloseButton.Node, DoneButton.Node, ColliderObject);
        HeroWrapContent.onUpdateItem = OnUpdateScrollViewItem;
    }

    protected override void Follow(Following on)
    {
        var demand = Demand;
        // OfType drops the empty places, which are null.
        chosen = [.. (IsAdventure ? Player.AdvGovernanceHeros : Player.CityConstructHeros).OfType<LocalHeroData>()];
        // Sorted only here, so rows keep their places while the player clicks. Equally useful
        // heroes stay in the order of Player.Heroes.
        heroes = [.. Player.Heroes.OrderByDescending(hero => IsAdventure ? demand.ValueOf(hero) : WorkRules.EffectOf(hero))];
        RefreshHeroList(fromStart: true);
    }

    protected override void Leave()
    {
        WorkRules.HandOver(chosen, IsAdventure ? Player.ChangeAdvGovernanceHero : Player.ChangeCityConstructHero);
        base.Leave();
    }

    private void RefreshHeroList(bool fromStart = false)
    {
        ChosenLabel.Text = Util.Fill("LOC_UI_QUEST_HEROES_CHOSEN", chosen.Count, WorkRules.MAX_HERO_NUMBER);
        HeroWrapContent.Show(heroes.Count, fromStart);
    }

    private void OnUpdateScrollViewItem(UIBetterWrapContent.WrapItem item)
    {
        if (item.actualIndex >= heroes.Count)
            return;
        var row = item.trans.Get<CityConstructHeroForSelect>()!;
        var hero = heroes[item.actualIndex];
        row.InitHeroData(hero, IsAdventure);
        row.ConditionLabel.Text = IsAdventure ? Demand.HeroTitle(hero) ?? "" : "";
        // The hero is passed as a list of one, so the row shows what this hero brings alone, not
        // the team's total.
        row.EffectLabel.Text = Conditions is { } conditions
            ? Wording.Gain(Util._T("LOC_UI_FONT_11052"), 0, AdvantureDataNew.GetAllIntergral([hero], conditions))
            : WorkRules.EffectText(hero);
        // Compares ids, so the match doesn't depend on both lists holding the same object.
        row.SetSelect(chosen.Exists(member => member.UID == hero.UID));
        Events.Of(row).Click.Set(() => OnClickHero(hero));
    }

    /// <summary>
    /// The order of the checks matters. Removal comes first, so a chosen hero can be taken out even
    /// when resting or when the team is full: with five chosen, a click on one of them leaves four.
    /// </summary>
    private void OnClickHero(LocalHeroData hero)
    {
        if (chosen.Find(member => member.UID == hero.UID) is { } member)
            chosen.Remove(member);
        else if (chosen.Exists(other => other.BaseHeroData.Class == hero.BaseHeroData.Class))
            Tip.Say("LOC_UI_TEAM_SETTING_SAME_HERO");
        else if (HeroRestMark.RestOf(hero, IsAdventure) > 0)
            ClearHeroCd(hero);
        else if (chosen.Count < WorkRules.MAX_HERO_NUMBER)
            chosen.Add(hero);
        else
            Tip.Say("LOC_UI_TASK_HERO_FULL_TIP");
        RefreshHeroList();
    }

    /// <summary>
    /// Ending the rest doesn't choose the hero; that takes another click. Work and adventures have
    /// separate rest times, and only the one for this page is set to zero, after the request has
    /// succeeded.
    /// </summary>
    private void ClearHeroCd(LocalHeroData hero)
    {
        RestPrice.OfferOrRecharge(Rest, () => this.Ask(MessageId.ReqClearHeroCD, new ReqClearHeroCD { HeroId = (ulong)hero.UID, Type = IsAdventure ? 1 : 0 }, () =>
        {
            if (IsAdventure)
                hero.AdvCdTime = 0;
            else
                hero.CdTime = 0;
            RefreshHeroList();
        }));

        int Rest() => HeroRestMark.RestOf(hero, IsAdventure);
    }
}
