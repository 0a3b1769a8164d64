/*
 * Edits a line-up by way of its members' fates. _prepare_ picks the team and its LineUps,
 * RefreshUIShow rebuilds the tabs, and Choose lists the fates of one member. A click on a partner
 * leads through OfferCards to the hero selection, which calls BringIn, and a tab's delete button
 * calls TakeOut. Both change the line-up and team.mHerosID together and then refresh, because the
 * tabs are built from mHerosID.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Teams;

/// <summary>
/// Shows the fates of each member while the player puts a team together. A fate is a bonus for having certain heroes in the same team. The player can
/// also add and remove heroes here. The page that opened this one sends these changes to the server.
/// </summary>
public sealed class FateDeatillInfoUI : PopupPage
{
    public Node CloseButton;
    public Node ColliderButton;
    public FateDetailTab[] Tabs;
    public UIBetterWrapContent FateWrapContent;
    public Node NoFates;

    private FateDetailInitData team = new([], FateTeamType.None, TroopPageType.NONE, 0);
    private LineUps lineUps;
    private List<HeroHeroClassData> members = [];
    private int heroClass;

    /// <summary>The fates of the selected member, active ones first.</summary>
    public List<EffectFateData> FateDatas { get; private set; } = [];

    private int Row => team.mTeamIndex;

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderButton);
        UIButtonName.LetChoose(Tabs, Choose);
        foreach (var tab in Tabs)
            tab.DeleteBtn.Click.Set(() => TakeOut(tab.Head.Character.ID));
        FateWrapContent.onUpdateItem = item => item.trans.Get<FateDeatilTemplete>()!.Show(FateDatas[item.actualIndex], heroClass, team, OfferCards);
    }

    protected override void _prepare_()
    {
        // Without suitable data, the page keeps the team it had, which at first is the empty one.
        team = InitialData as FateDetailInitData ?? team;
        lineUps = LineUps.Of(team.mPageType);
        RefreshUIShow();
    }

    protected override void Leave()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_TROOP_SETATING_UPDATE_UI);
        base.Leave();
    }

    private void RefreshUIShow()
    {
        // OfType drops the nulls of heroes whose class isn't in the table, so this list can be
        // shorter than mHerosID.
        members = [.. team.mHerosID.Select(static hero => HeroHeroClassTable.Instance.findById(hero.BaseHeroData.Class)).OfType<HeroHeroClassData>()];
        foreach (var (i, tab) in Tabs.Index())
        {
            tab.Node.Active = i < members.Count;
            if (i < members.Count)
                tab.Show(members[i], team);
        }

        Choose(0);
    }

    private void Choose(int tab)
    {
        UIButtonName.MarkChosen(Tabs, tab);
        // With no members, the class is 0.
        heroClass = members.ElementAtOrDefault(tab)?.ID ?? 0;
        // False sorts before true, so complete fates come first. OrderBy is stable and keeps the
        // order within both groups.
        FateDatas = [.. EffectData.Instance.GetBaseFateDataByClass([heroClass]).OrderBy(fate => !fate.IsCompleteIn(team.Type, Row))];
        NoFates.Active = FateDatas.Count == 0;
        FateWrapContent.Show(FateDatas.Count);
    }

    private void OfferCards(LocalHeroData partner)
    {
        // Offers a hero of the partner's class who isn't yet in a team of this type. Without one,
        // only a tip appears.
        if (Player.GetHeroesByClass(partner.BaseHeroData.Class).Find(hero => !Player.GetIsTeam(hero.UID, team.Type)) is { } free)
            MenuManager.Instance.showPage(PAGE_HERO_SELECT_UI, new MenuHelper.HeroStarUpSelectDataWrapper(partner, [free.UID], BringIn, team.mPageType));
        else
            Tip.Say("LOC_UI_TEAM_REPLACE_TIP_1");
    }

    private void BringIn(List<long> chosen)
    {
        if (Tip.Refuses(members.Count >= LineUps.Places ? "LOC_UI_TEAM_FULL_TIP" : null)
            || chosen.Select(Player.GetHeroByUid).OfType<LocalHeroData>().FirstOrDefault() is not { } hero)
        {
            return;
        }

        var others = team.Type == FateTeamType.None ? [] : lineUps.GetHeros(Row);
        // The checks stop at the first refusal. Taking the hero out of another team must stay
        // last, or a refusal by a later check would leave that team without the hero.
        if (Tip.Refuses(TeamActions.LeadershipOf([.. others, hero]) > TeamActions.LeadershipLimit ? "LOC_UI_FORMATION_SETTING_OVERLIMITNUM" : null)
            || Tip.Refuses(lineUps.WhyNoneMayJoin(Row))
            || lineUps.GetTeamEmptyIndex(Row) is not (>= 0 and var place)
            || Tip.Refuses(lineUps.RemoveHeroFromOtherTeam(hero) ? null : "LOC_UI_TEAM_REPLACE_TIP"))
        {
            return;
        }

        lineUps.Put(Row, place, hero);
        team.mHerosID.Add(hero);
        RefreshUIShow();
    }

    private void TakeOut(int character)
    {
        // The default is -1 because 0 is a valid place.
        var place = Enumerable.Range(0, LineUps.Places).FirstOrDefault(place => lineUps.At(Row, place)?.BaseHeroData.Class == character, -1);
        if (place < 0 || Tip.Refuses(lineUps.WhyNoneMayLeave(Row)))
            return;
        lineUps.Put(Row, place, null);
        team.mHerosID.RemoveAll(hero => hero.BaseHeroData.Class == character);
        RefreshUIShow();
    }
}
