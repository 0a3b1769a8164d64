/*
 * Drives the hero page from a single object, Hero, and redraws the page whenever it changes.
 * Opening the page and the arrow buttons go through Introduce; server updates go through Reload;
 * the two local update events write to Hero directly. All these paths end in UpdateHero, which
 * fills the labels and panels. Red points also depend on items, money and weapons, so
 * UpdateRedPoint has its own triggers in Follow. The level limit is fixed when the page opens and
 * decides both the look of the level-up button and what a click on it does.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.State.FourPropertiesType;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Heroes;

/// <summary>Shows everything about one of the player's heroes, with buttons for all kinds of upgrades.</summary>
/// <remarks>
/// The page works on a copy of the hero. When the player uses an item, the panels change this copy at once, without waiting for the server. Every
/// update from the server replaces the copy.
/// </remarks>
public sealed class HeroInfoUI : PopupPage
{
    /// <summary>
    /// Index in the city data event that asks for the hero's painting instead of a city building.
    /// FollowAlways answers only this value.
    /// </summary>
    internal const int PaintingQuery = -1;

    public Node CloseButton;
    public Node LeftButton;
    public Node RightButton;
    public HeroPortrait Portrait;
    public Label HeroHealth;
    public Label HeroAttack;
    public Label HeroSoldiers;
    public Label TacticsAttack;
    public Label HeroCost;
    public Label RightTitleLabel;
    public Node BasePanelUI;
    public RadarChart RadarChart;
    public RadarChartPropertyInfo RadarChartPropertyInfo;
    public Node BasePropertyButton;
    public Node DetailPropertyButton;

    /// <summary>The panel with the hero's story.</summary>
    public Node DetailPanelUI;

    public HeroStory Story;
    public Label Credentials;
    public Node BoxCliderCloseButton;
    public HeroSkillSlots Skills;
    public HeroExpBar ExpBorder;
    public Node PropertyBorder;
    public Label LevelLimitLabel;
    public Button LevelUpButton;
    public Node LevelUpRedPoint;
    public Grid Actions;
    public Button PropertyUpButton;
    public Button StarUpButton;
    public Node StarUpButtonRedPoint;
    public ProgressBar StarProgressBar;
    public Label StarProgressLabel;
    public Node HeroFateBtn;
    public Node HeroInheritBtn;
    public Node SkillCompoundBtn;
    public Node SkillBookRedPoint;

    /// <summary>Opens the hero's equipment. Hidden until weapons are unlocked.</summary>
    public Node HeroWeaponBtn;

    public Node HeroWeaponRedPoint;
    public Button VisitButton;
    public HeroInfoUILevelUpPage LevelUpPage;
    public HeroInfoUIPropertyPage PropertyPage;
    public HeroSkillUp HeroSkillUpUI;

    /// <summary>Ids of the heroes that the player can step through with the arrow buttons.</summary>
    private List<long> company = [];

    /// <summary>
    /// Level limit for the world stage that was passed in when the page opened. Stepping to another
    /// hero doesn't change it.
    /// </summary>
    private HeroLevelLimit limit;

    /// <summary>The page's own copy of the shown hero.</summary>
    public LocalHeroData Hero { get; private set; } = new();

    private bool HasNextStage => StarUpUI.NextStep(Hero) != null;

    /// <summary>Closes the topmost panel, or the page if no panel is open.</summary>
    public override bool tryBack() =>
        HeroSkillUpUI.GoBack() || LevelUpPage.GoBack() || PropertyPage.Node.Close() || DetailPanelUI.Close() || base.tryBack();

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, "hero_info_in");
        LeaveBy(CloseButton);
        Events.Of(LeftButton).Click.Set(() => ChangeHero(-1));
        Events.Of(RightButton).Click.Set(() => ChangeHero(1));
        Events.Of(BasePropertyButton).Click.Set(() => ShowFigures(all: true));
        Events.Of(RadarChartPropertyInfo.ReturnButton!).Click.Set(() => ShowFigures(all: false));
        Events.Of(DetailPropertyButton).Click.Set(() => DetailPanelUI.Active = true);
        Events.Of(BoxCliderCloseButton).Click.Set(() => DetailPanelUI.Active = false);
        LevelUpButton.Click.Set(OnClickLevelUp);
        // The handlers read Hero at the time of the click. A reference taken here would go stale,
        // because Reload and ChangeHero put a new object in its place.
        PropertyUpButton.Click.Set(() => PropertyPage.Show(Hero));
        StarUpButton.Click.Set(OnClickStarUp);
        VisitButton.Click.Set(() => HeroVisit.Offer(Hero.BaseHeroData.Class, PageName, PAGE_HERO_LIST));
        Door.To(HeroFateBtn, PAGE_HERO_FATE_UI, OnClickFate);
        Door.To(HeroInheritBtn, PAGE_HERO_INHERIT, () => MenuManager.Instance.showPage(PAGE_HERO_INHERIT, new MenuHelper.DataWrapper<LocalHeroData>(Hero)));
        Door.Lead(SkillCompoundBtn, PAGE_ART_OF_WAR_CONVOLUTION_LIST_UI);
        Door.To(HeroWeaponBtn, PAGE_WEAPON_HERO_INFO, () =>
            MenuManager.Instance.showPage(PAGE_WEAPON_HERO_INFO, new MenuHelper.LongArgs(Hero.UID)));
        foreach (var (index, slot) in Skills.Slots.Index())
            slot.OnClick += _ => OnClickSkill(slot, index);
    }

    protected override void FollowAlways(Following on) => on.Hear(Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_CITY_UI_DATA, (Const.MainUIGoalGetCityData query) =>
    {
        // The event asks where to show an effect: on the hero's painting or on the button of a city building. This page only answers for the
        // painting. The city page answers for the buttons.
        if (query.index == PaintingQuery)
        {
            // The answer is written into the event object itself, where the sender can read it.
            query.trans = Portrait.HeroPaintFrame;
            query.panel = Portrait.Node.GetInParents<Panel>();
        }
    });

    protected override void _prepare_()
    {
        if (InitialData is MenuHelper.HeroInfoDataWrapper data)
        {
            // A copy is needed because the handlers in Follow write provisional values into Hero,
            // which must not end up in the caller's object.
            Hero = data.HeroData.ShallowClone();
            // Keeps ids instead of objects, so ChangeHero looks up the current data at each step.
            // Without a list, company is empty and Introduce hides the arrows.
            company = [.. data.HeroList?.Select(static hero => hero.UID) ?? []];
            limit = HeroLevelLimit.At(data.CurrentWorldObjStage);
        }
        else
        {
            Log.Warning("Page HeroInfo display without value initial data");
        }

        LevelUpPage.HideImmediately();
        PropertyPage.Node.Active = DetailPanelUI.Active = HeroSkillUpUI.Node.Active = false;
        RadarChart.Node.Active = true;
        HeroWeaponBtn.Active = Player.FuncOpenData.GetFuncState(FunctionType.WEAPON) == FuncOpenState.OPENED;
        ShowFigures(all: false);
        Introduce();
        this.ShowGuide(CHAPTER_HEROSTARUP_HEROINFO, StarUpButton);
        this.TellGuide(CHAPTER_HEROSTARUP_HEROINFO);
    }

    protected override void Follow(Following on)
    {
        on.Show(ShowLevelLimit);
        // Only a change to the shown hero calls for a new copy, but the red points are recomputed
        // for a change to any hero.
        on.Hear(Player.OnHeroesChanged, (uids, _) =>
        {
            if (uids.Contains(Hero.UID))
                Reload();
            UpdateRedPoint();
        });
        on.Hear(Player.OnHeroSkillChanged, (uid, skillId) =>
        {
            if (uid != Hero.UID)
                return;
            // Reload comes first because it redraws the skill slots from the new data. ShowLearnt
            // then finds the new skill in them.
            Reload();
            Skills.ShowLearnt(skillId);
        });
        on.Hear(Player.OnItemsChanged, () =>
        {
            UpdateRedPoint();
            MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_TIPS);
        });
        on.Hear([Player.OnNormalMoneyChanged, Player.OnSkillFragmentChanged], UpdateRedPoint);
        on.Hear(Const.UIEvents.EVENT_HERO_INFO_UPDATE_SKILL_BOOK_REDPOINT, UpdateRedPoint);
        on.Hear(Const.UIEvents.EVENT_GOD_SOLDIER_UPDATE_HEROINFO_UI, Reload);
        on.Hear(Const.UIEvents.EVENT_WEAPON_WEAR, UpdateRedPoint);
        on.Hear(Const.UIEvents.EVENT_HERO_INFO_RADARCHART_SHOW, (MenuHelper.BoolArgs isShown) => RadarChart.Node.Active = isShown.Value);
        on.Hear(Const.UIEvents.EVENT_HERO_INFO_UPDATE_LOCAL_HERO, (Const.HeroInfoLevelUpExp change) =>
        {
            // A refresh discards the provisional values and takes the player's current data
            // instead.
            if (change.isRefresh)
            {
                Reload();
                return;
            }

            // The value is a new total, not a gain, and a negative one means no change: with 300
            // experience, 450 makes it 450, while -1 leaves it at 300.
            Hero.HeroExp = change.heroExp < 0 ? Hero.HeroExp : change.heroExp;
            UpdateHero(isAnother: false);
        });
        on.Hear(Const.UIEvents.EVENT_HERO_INFO_UPDATE_PROPERTY, (Const.HeroInfoPropertyUpExp gain) =>
        {
            // Type is a position in HeroTrait.All. If it is out of range, nothing is raised, and
            // the page is merely redrawn.
            HeroTrait.All.ElementAtOrDefault(gain.Type)?.Raise(Hero, gain.Level);
            UpdateHero(isAnother: false);
        });
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_HERO_INFO_STAR_UP_BUTTON, StarUpButton);
        this.ShowGuide(DATA_HERO_INFO_CLOSE_BUTTON, CloseButton);
        this.ShowGuide(DATA_HERO_INFO_EXP_BORDER, ExpBorder);
        this.ShowGuide(DATA_HERO_INFO_PROPERTY_BORDER, PropertyBorder);
        this.ShowGuide(DATA_HERO_INFO_LEVEL_UP_BUTTON, LevelUpButton);
        this.TellGuide(EVENT_HERO_INFO_SHOW_END);
    }

    protected override void _restore(ActionResult ended)
    {
        // Pages opened from here, such as the one for promoting the hero, can change the hero, so
        // the copy is taken anew on return.
        Reload();
        base._restore(ended);
    }

    protected override void _submit_()
    {
        // Ends the level-up effect together with the page. ChangeHero does the same, so the effect
        // doesn't carry over to another hero.
        LevelUpPage.DestroyLevelUpSfxObj();
        this.TellGuide(EVENT_HERO_INFO_LEAVE);
    }

    protected override void Leave()
    {
        this.TellGuide(EVENT_HERO_INFO_CLOSE_BUTTON);
        base.Leave();
    }

    /// <summary>Copies the hero's current data again. If the player no longer has the hero, keeps the old copy.</summary>
    private void Reload()
    {
        Hero = Player.GetHeroByUid(Hero.UID)?.ShallowClone() ?? Hero;
        UpdateHero(isAnother: false);
    }

    private void ChangeHero(int step)
    {
        // Heroes may be lost while the page is open. Dropping them first ensures that the lookup
        // below finds the next hero, as its ! demands.
        company.RemoveAll(static uid => Player.GetHeroByUid(uid) == null);
        // If the shown hero is gone too, IndexOf returns -1 and the arrows do nothing.
        if (company.IndexOf(Hero.UID) is not (>= 0 and var place))
            return;
        // Wraps around at both ends. With 4 heroes, left from place 0 gives (0 - 1 + 4) % 4 = 3,
        // and right from place 3 gives (3 + 1 + 4) % 4 = 0.
        Hero = Player.GetHeroByUid(company[(place + step + company.Count) % company.Count])!.ShallowClone();
        LevelUpPage.DestroyLevelUpSfxObj();
        Introduce();
    }

    private void Introduce()
    {
        // With a single hero, the arrows would only lead back to the same one.
        LeftButton.Active = RightButton.Active = company.Count > 1;
        VisitButton.Node.Active = Hero.BaseHeroData.Use;
        UpdateHero(isAnother: true);
        UpdateRedPoint();
    }

    /// <summary>
    /// Redraws the page from Hero. With isAnother, the experience bar jumps to the new hero's
    /// values. Otherwise it runs there gradually: a gain from 200 to 900 at the same level is
    /// counted up in steps of 100.
    /// </summary>
    private void UpdateHero(bool isAnother)
    {
        var card = Hero.BaseHeroData;
        Portrait.Present(Hero, isAnother);
        HeroHealth.Text = $"{Hero.ShownValue(TYPE_HEALTH)}";
        HeroAttack.Text = $"{Hero.ShownValue(TYPE_ATTACK)}";
        HeroSoldiers.Text = $"{Hero.ShownValue(TYPE_SOLDIERS)}";
        TacticsAttack.Text = $"{Hero.ShownValue(TYPE_TACTICS_ATTACK)}";
        HeroCost.Text = $"{card.CaptainPoint}";
        Story.Show(Hero);
        Credentials.Text = $"{Util._T("LOC_UI_HERO_INFO_UI_CREDENTIALS_TITLE")}  {card.Credentials}";
        RadarChart.Show(Hero);
        RadarChartPropertyInfo.Show(Hero);
        Skills.UpdateSkillList(Hero);

        ExpBorder.Show(Hero, atOnce: isAnother);
        // The limit itself is unchanged, but whether the hero is below it depends on the level,
        // which may have just risen.
        ShowLevelLimit();

        var stage = HeroStage.Of(Hero);
        StarUpButton.Node.Active = StarProgressBar.Node.Active = HasNextStage;
        StarProgressBar.Value = stage.Share;
        StarProgressLabel.Text = stage.Progress;
        // Comes after the star-up button has been shown or hidden, so that the layout takes its
        // new state into account.
        Actions.Reposition();

        // Hero may be a new object by now, so the level-up panel and the listeners are handed the
        // current one on every update. They come last, when the page already shows the new values.
        LevelUpPage.UpdateCurrentHeroData(Hero);
        Player.OnHeroInfoUpdateHeroSuccess.Raise(Hero);
    }

    private void ShowLevelLimit()
    {
        LevelLimitLabel.Text = Util.Fill("LOC_UI_FONT_SANS_CURRENT_LEVEL_LIMIT", limit.Level);
        // The limit itself can be reached but not passed: with a limit of 30, a hero at level 29
        // can still rise, and one at level 30 can't.
        var canLevel = Hero.HeroLevel < limit.Level;
        // SetDull only swaps the sprite. The button still takes clicks, and OnClickLevelUp then
        // explains the limit.
        LevelUpButton.SetDull(!canLevel);
        LevelUpButton.Text = Util._T(canLevel ? "LOC_UI_FONT_SANS_GENERALS_SKILL_UP" : "LOC_UI_FONT_SANS_COMMON_GET_LEVEL_LIMIT");
    }

    private void ShowFigures(bool all)
    {
        // Exactly one of the two panels is visible at a time, and the title names the one that is.
        RadarChartPropertyInfo.Node.Active = all;
        BasePanelUI.Active = !all;
        RightTitleLabel.Text = Util._T(all ? "LOC_UI_FONT_SANS_GENERALS_DETAIL_PROPERTY" : "LOC_UI_FONT_SANS_GENERALS_PROPERTY");
    }

    private void UpdateRedPoint()
    {
        var tips = UIUpdateTips.Instance;
        // Owning a book isn't enough: the limit must also allow this hero to use it.
        LevelUpRedPoint.Active = Player.GetPropListOfType(ItemType.ITEM_BOOK_EXP).Exists(book => book.Number > 0 && limit.Allows(Hero, book));
        StarUpButtonRedPoint.Active = tips.uiTipsHeroStarUp.CanHeroStarUp(Hero);
        HeroWeaponRedPoint.Active = tips.uiTipWeapon.IsHeroCanWearWeapon(Hero.UID);
        // The second condition looks up the book for each kind of fragment, whose id is the skill
        // id plus Util.SkillBook. If its ExtraValue2 is 20, then 20 fragments light the point and
        // 19 don't. A missing row gives null, and a comparison with null is false.
        SkillBookRedPoint.Active = tips.uiTipsBook.GetSkillBookPropTips() || Player.SkillFragments.Exists(static pages =>
            ItemPropTable.Instance.findById((int)pages.Skillid + Util.SkillBook)?.ExtraValue2 <= pages.Value);
    }

    private void OnClickLevelUp()
    {
        // Uses the same bound as ShowLevelLimit, so a dull button leads to the explanation and a
        // normal one to the panel.
        if (Hero.HeroLevel >= limit.Level)
        {
            limit.Explain(Hero);
            return;
        }

        this.TellGuide(EVENT_HERO_INFO_CLICK_LEVEL_UP_BUTTON);
        LevelUpPage.Show(Hero);
    }

    private void OnClickStarUp()
    {
        // UpdateHero hides the button at the last stage. This check covers a click that arrives
        // anyway, for instance before the page is redrawn.
        if (!HasNextStage)
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_FONT_SANS_STARUP_MAX_TIP"));
            return;
        }

        this.TellGuide(EVENT_HERO_INFO_STAR_UP_BUTTON);
        MenuManager.Instance.showPage(PAGE_STAR_UP, Hero.UID);
    }

    private void OnClickSkill(HeroInfoSkillButton slot, int index)
    {
        // A slot has three states: empty, where a skill can be added; with skill data, where the
        // skill can be upgraded; and otherwise locked, with only a skill id to go by.
        if (slot.IsEmpty)
            HeroSkillUpUI.InitAddSkill(Hero.UID, index);
        else if (slot.SkillData is { } skill)
            HeroSkillUpUI.Init(new MenuHelper.SkillUpDataWrapper { HeroUID = Hero.UID, SkillData = skill }, index);
        else
            HeroSkillUpUI.InitUnLock(new MenuHelper.SkillUnlockDataWrapper { HeroUID = Hero.UID, SkillId = slot.SkillId }, index);
        HeroSkillUpUI.Mark.Position = slot.Node.Position;
    }

    private void OnClickFate()
    {
        // Entries of zero or less don't count: [0, 0, 0] leads to the message, and [0, 12, 0]
        // opens the page. A missing row makes the left side null, which isn't true, so it also
        // leads to the message.
        if (HeroHeroClassTable.Instance.findById(Hero.BaseHeroData.Class)?.Fate.Any(static fate => fate > 0) == true)
            MenuManager.Instance.showPage(PAGE_HERO_FATE_UI, new HeroFateInitData(Hero, isSpecially: false));
        else
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_FONT_SANS_NO_FATE_TIP"));
    }
}
