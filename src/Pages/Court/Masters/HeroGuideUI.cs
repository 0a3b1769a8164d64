using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Court;

/// <summary>
/// Lists masters: heroes in cities who can train the player's heroes or fight practice duels with them. The player can travel to a master from this
/// list.
/// </summary>
/// <remarks><c>InitialData</c> is what the player needs a master for: either a <see cref="GoalType"/>, or the number of an attribute to train.
/// Masters whom the player is allowed to visit come first; among these, the ones who have time. Masters that are equal in this are sorted by
/// distance, the nearest first.</remarks>
public sealed class HeroGuideUI : PopupPage
{
    public Node ColliderButton;
    public Button CloseButton;
    public Label TitleLabel;
    public Label LearnTimesLabel;
    public UIBetterWrapContent HeroWrapContent;
    public Node Nobody;

    private List<HeroGuideRow.Entry> masters = [];

    protected override void _init_() => LeaveBy(ColliderButton, CloseButton.Node);

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnHeroLearnCDChanged, Player.OnHeroesChanged], ShowAll);
        on.Every(1, HeroWrapContent.UpdateAllItem);
        ShowAll();
    }

    protected override void _showEnd()
    {
        if (masters is [{ IsFree: true }, ..])
            this.ShowGuide(CHAPTER_HERO_CHALLENGE_MILITARY_VS_BTN, HeroWrapContent.Items[0].trans.Get<HeroGuideRow>()!.VisitButton.Node);
        this.TellGuide(CHAPTER_HERO_CHALLENGE_MILITARY_GUIDE_BTN);
    }

    protected override void _submit_() => this.HideFromGuide();

    private void ShowAll()
    {
        var wish = InitialData is int attribute ? HeroWish.OfAttribute(attribute) : HeroWish.Of(InitialData as GoalType? ?? GoalType.VS_PRACTICE);
        masters =
        [
            .. from person in WorldData.Instance.HeroClasses.Values
               where HeroHeroTable.Instance.findByClass(person.BaseHeroData.ID) is { Use: true }
               let host = Host.Of(person.BaseHeroData.ID)
               let offer = wish.Offer(host)
               where offer.Length > 0
               let entry = new HeroGuideRow.Entry(host, person.CityID, offer, Util.GetCityCityDistance(Player.CurrentCityId, person.CityID))
               orderby entry.IsWelcome descending, entry.IsFree descending, entry.Distance, host.Row.Star descending
               select entry,
        ];
        TitleLabel.Text = Util._T(wish.TitleKey);
        LearnTimesLabel.Text = $"{Host.LessonsLeft}/{PlayerCommonDataTable.Instance.random()?.HeroLearnTimes}";
        Nobody.Active = masters.Count == 0;
        HeroWrapContent.Show(masters, (HeroGuideRow row, HeroGuideRow.Entry master) => row.Show(master, () => GoTo(master)));
    }

    private void GoTo(HeroGuideRow.Entry master)
    {
        this.TellGuide(CHAPTER_HERO_CHALLENGE_MILITARY_VS_BTN, new MenuHelper.IntArgs(master.Host.Class));
        Leave();
        MenuManager.Instance.hidePage(Const.Menu.PAGE_MILITARYGUIDE);
        if (master.City == Player.CurrentCityId && MenuManager.Instance.isPageShowed(Const.Menu.PAGE_CITY_MANSION))
            master.Host.Open(Const.Menu.PAGE_CITY_MANSION_ACTION);
        else
            QuestTrip.Visit(master.City, CityBuildingType.MANSION);
    }
}
