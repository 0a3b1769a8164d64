/*
 * Runs the camp page by repeatedly copying the state of houses and stores into its parts. _init_
 * collects the buildings and growths below the page's node and wires the clicks, and the other
 * methods rely on those lists. While the page is shown, OnUpdate calls UpdateButtons at a fixed
 * interval, and CampActionBar.Select calls it as well when a building is tapped. Each building
 * draws its own marks first, and the page then sums up those of the valley on ResourceBtn.
 * _submit_ reverses what opening the page did to the main camera and the audio bus.
 */
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Camp;

/// <summary>
/// The page of the player's camp. It covers the world, but is drawn behind the buttons of the main screen. This page opens, closes and refreshes the
/// other parts of the camp.
/// </summary>
public sealed class CampUI : MenuPanel
{
    /// <summary>
    /// Time between two refreshes. _prepare_ also starts the timer at this value, so the first
    /// update after the page is shown refreshes at once.
    /// </summary>
    private const float RefreshSeconds = 0.3f;
    private const float GuideDelay = 0.2f;
    private const float OpeningDelay = 0.1f;

    public Image BackgroundTransform;

    /// <summary>The picture of the headquarters at a low level. It covers the fully upgraded headquarters in the background picture.</summary>
    public Image Headquarters;

    public Button VSButton;
    public CampActionBar Buttons;
    public CampUILevelUpInfo LevelUpInfoTemplate;
    public CampNamePlate ResourceBtn;
    public CampResourcePanel CampResourceScript;
    public CampHarvest Harvest;
    public CampDrill Drill;
    public CampAdventures Adventures;
    public CampResourceMenu Goods;
    public CampInfoShortcutUI InfoShortcut;
    public FullPropsUsePanel PullPropsUsePanelScript;

    private List<CampBuilding> buildings = [];
    private List<CampGrowth> growths = [];
    private Camera? mainCamera;
    private float timer;
    /// <summary>
    /// Stays null until ShowCountry has run once, so the first call can't mistake the country for
    /// one already painted.
    /// </summary>
    private int? shownCountry;
    /// <summary>
    /// The level whose picture the headquarters has. ShowCountry sets it to 0 to force a new
    /// picture.
    /// </summary>
    private int shownLevel;

    public override bool NeedsRoom => true;

    /// <summary>
    /// Needs the list that _init_ fills. The result is null if no building has this kind, and
    /// callers use it without a check.
    /// </summary>
    public CampBuilding BuildingOf(CampType kind) => buildings.Find(building => building.Kind == kind)!;

    /// <summary>Updates everything that the page shows about the buildings, the training of soldiers and the stored goods.</summary>
    public void UpdateButtons()
    {
        // Reset here and not in OnUpdate, so that a refresh caused by a tap also puts off the next
        // periodic one by a full interval.
        timer = 0;
        var hasBuilder = !House.AreBuildersBusy;
        var isFree = false;
        var isReady = false;
        ShowHeadquarters();
        foreach (var growth in growths)
            growth.Show();
        foreach (var building in buildings)
        {
            // Show has to come before the marks are read below, because it is what switches
            // RedPoint and Hint on the building's plate.
            building.Show(hasBuilder);
            // Buildings in the valley are summed up on one name plate: a mark appears on
            // ResourceBtn as soon as one of them has it. For example, if only the wood camp can be
            // upgraded, isReady becomes true and isFree stays false.
            if (Store.Of(building.Kind) is { IsInValley: true })
            {
                isFree = isFree || building.Plate.RedPoint.Active;
                isReady = isReady || building.Plate.Hint.Active;
            }
        }

        ResourceBtn.Mark(isFree, isReady);
        Drill.UpdateBarrack();
        Harvest.UpdateHints();
        Buttons.UpdateDescription();
        Buttons.UpdateWork();
        Buttons.UpdateFullOutput();
    }

    /// <summary>Closes only the topmost open panel.</summary>
    public override bool tryBack()
    {
        // The order of these checks decides which panel counts as topmost. One call closes one
        // panel, and false tells the caller that none of them was open.
        if (PullPropsUsePanelScript.Node.Active)
            PullPropsUsePanelScript.Close();
        else if (InfoShortcut.CampSpeedUpPanel.Node.Active)
            InfoShortcut.CampSpeedUpPanel.OnClickCloseButton();
        else if (CampResourceScript.Node.Active)
            CampResourceScript.OnClickCloseButton();
        else if (Buttons.Node.Active)
            Buttons.HideButtons();
        else if (Goods.IsOpen)
            Goods.Show(false);
        else if (InfoShortcut.IsShortcutShow)
            InfoShortcut.OnClickColliderObject();
        else
            return false;
        return true;
    }

    protected override void _init_()
    {
        // Inactive nodes are included because buildings and figures can be hidden at this moment
        // but still need their updates later.
        buildings = Node.AllBelow<CampBuilding>(includeInactive: true);
        growths = Node.AllBelow<CampGrowth>(includeInactive: true);
        Events.Of(BackgroundTransform).Click.Set(Buttons.HideButtons);
        Events.Of(ResourceBtn).Click.Set(OnResourceBtn);
        // The panel sets up its own clicks first. The loop below then adds the closing of the
        // action bar to three of its nodes, so that the bar of a valley building doesn't stay open
        // after the panel is left.
        CampResourceScript.Init_OnClick();
        foreach (var ground in (ReadOnlySpan<Node>)[CampResourceScript.Background.Node, CampResourceScript.CloseButton, CampResourceScript.ColliderButton])
            Events.Of(ground).Click.Add(Buttons.HideButtons);
        Door.Lead(VSButton, Const.Menu.PAGE_CAMP_VS);
        Harvest.Init(this);
    }

    protected override void _prepare_()
    {
        Buttons.HideButtons();
        PullPropsUsePanelScript.Close();
        InfoShortcut.CampSpeedUpPanel.OnClickCloseButton();
        if (CampResourceScript.Node.Active)
            CampResourceScript.OnClickCloseButton();
        Harvest.HideResourceAddSfx();
        NetHelper.reqAdvInfo(0);
        AudioManager.Instance.EnterAudioBus(AudioBus.CAMP);
        // The timer has to exceed this value, so the smallest step of time after showing triggers
        // UpdateButtons.
        timer = RefreshSeconds;
    }

    protected override void Follow(Following on)
    {
        on.Show(ShowCountry);
        on.Hear(Const.UIEvents.EVENT_OPEN_CAMP_BASE_LEVEL_UP_UI, GuideOpenLevelUpUI);
        on.Hear(Const.UIEvents.EVENT_CAMP_HIDE_BUTTONS, Buttons.HideButtons);
        on.Hear(Player.OnVsBattleBegin, Buttons.HideButtons);
        on.Hear<Const.ClearCDByCampType>(Const.UIEvents.EVENT_CAMP_CLEARCD, order => ClearCD(order.type));
        NetHelper.reqCampState();
    }

    protected override void _showEnd()
    {
        // The page covers the world, so the main camera needn't draw it. The camera is kept in a
        // field so that _submit_ switches on the same one again.
        mainCamera = Camera.Main;
        mainCamera?.Enabled = false;
        Adventures.CheckCampChallenge();
        RegisterGuideTargets();
        // The targets are registered before the tutorial hears of the arrival, so it can find the
        // buttons it points at.
        CallLater(GuideDelay, TellOfArrival);
    }

    protected override void _submit_()
    {
        // The camera may have been destroyed while the page was open. In that case there is
        // nothing to switch on.
        mainCamera.Alive()?.Enabled = true;
        mainCamera = null;
        // Without this, a level-up page requested by the tutorial just before closing would still
        // open after the camp is gone.
        CancelLater(OpenCampLevelUpUI);
        AudioManager.Existing?.LeaveAudioBus(AudioBus.CAMP);
        UIUpdateTips.Instance.uiTipsActive.GetCampBuildingAward();
        UIUpdateTips.Instance.uiTipsActive.GetCampBarrackAward();
    }

    protected override void OnUpdate()
    {
        if (!IsShowed)
            return;
        timer += Time.RealDelta;
        if (timer > RefreshSeconds)
            UpdateButtons();
    }

    private void TellOfArrival()
    {
        Guiding.Tell(Const.Menu.PAGE_MAIN, CHAPTER_ADVANTURE_MAIN_UI);
        this.TellGuide(CHAPTER_CAMPBASE_MAIN_UI);
        Guiding.Tell(Const.Menu.PAGE_MAIN, CHAPTER_CAMPMARKET_MAIN_UI);
        this.TellGuide(CHAPTER_CAMPPRIVISIONS_MAIN_UI);
    }

    /// <summary>Shows roofs, tents, banners and soldiers in the color of the player's country.</summary>
    private void ShowCountry()
    {
        if (shownCountry == Player.ForceId)
            return;
        shownCountry = Player.ForceId;
        BackgroundTransform.Texture = CampPainting.Of("Yard");
        // Forgetting the level makes ShowHeadquarters load a picture although the level is the
        // same. At level 3, for example, 0 differs from 3, so "Headquarters3" is loaded again for
        // the new country.
        shownLevel = 0;
        ShowHeadquarters();
        var people = CampPainting.People();
        // Includes hidden figures, since a CampGrowth can reveal them later without another call
        // of this method.
        foreach (var figure in Node.AllBelow<SpriteAnimation>(includeInactive: true))
            figure.Node.Get<Sprite>()!.Atlas = people;
    }

    private void ShowHeadquarters()
    {
        var level = House.Base.Level;
        if (shownLevel == level)
            return;
        shownLevel = level;
        Headquarters.Texture = CampPainting.Of($"Headquarters{level}");
        // If there is no picture for this level, the image is switched off and the headquarters in
        // the background picture becomes visible.
        Headquarters.Enabled = Headquarters.Texture != null;
    }

    /// <summary>
    /// Several keys lead to the same node, because the tutorial's chapters and its older data
    /// entries each look up a target under their own key.
    /// </summary>
    private void RegisterGuideTargets()
    {
        var headquarters = BuildingOf(CampType.BaseCamp);
        var market = BuildingOf(CampType.MarketCamp);
        var farmland = BuildingOf(CampType.FarmlandCamp);
        var provisions = Harvest.HintOf(CampType.FarmlandCamp).HintNode;
        Adventures.OfferToGuide();
        this.ShowGuide(Guide.DATA_CAMP_JUDIAN_DABENYING_BUTTON, headquarters);
        this.ShowGuide(Guide.DATA_CAMP_BARRACK_BUTTON, BuildingOf(CampType.BarrackCamp));
        this.ShowGuide(Guide.DATA_CAMP_BARRACK_SOLDIERS_BUTTON, Buttons.BarrackSoldiersButton);
        this.ShowGuide(Guide.DATA_CAMP_LEVEL_UP_BUTTON, Buttons.LevelUpButton);
        this.ShowGuide(Guide.DATA_CAMP_MONEY_NODE_BUTTON, Harvest.HintOf(CampType.MarketCamp).HintNode);
        this.ShowGuide(Guide.DATA_CAMP_PROVISIONS_NODE_BUTTON, Harvest.ResourceHint.HintNode);
        this.ShowGuide(Guide.DATA_CAMP_BARRACK_SOLDIERS_CLEAR_BUTTON, Drill.BarSoldiClearCDBtn);
        this.ShowGuide(Guide.DATA_CAMP_RESOURCE_BUTTON, ResourceBtn);
        this.ShowGuide(Guide.DATA_CAMP_ADV_BUTTON, Adventures.Qiyu);
        this.ShowGuide(Guide.DATA_CAMP_ADVANTURE_ADV_BUTTON, Adventures.Qiyu);
        this.ShowGuide(Guide.DATA_CAMP_MARKET_BUTTON, market);
        this.ShowGuide(Guide.DATA_CAMP_FARMLAND_BUTTON, farmland);
        this.ShowGuide(CHAPTER_CAMPMARKET_CAMP_UI, market);
        this.ShowGuide(CHAPTER_CAMPMARKET_CAMP_LEVEL, Buttons.LevelUpButton);
        this.ShowGuide(CHAPTER_CAMPBASE_BASEBTN, headquarters);
        this.ShowGuide(CHAPTER_CAMPBASE_LEVELUP, Buttons.LevelUpButton);
        // The hint is a target only if there is something to collect at this moment. This is
        // decided once per showing and not updated by UpdateButtons.
        this.ShowGuide(CHAPTER_CAMPPRIVISIONS_BTN, Store.Of(CampType.FarmlandCamp)!.CanBeCollected ? provisions : null);
        this.ShowGuide(CHAPTER_CAMP_FARMLAND_CAMP, farmland);
    }

    /// <summary>Offers to finish an upgrade for gold.</summary>
    private void ClearCD(CampType kind)
    {
        var house = new House(kind);
        // The price is the number for the time left multiplied by the cost per minute: a number of
        // 3 at a cost of 2 gives 6. A building without facts costs 0, so the next check ends the
        // method without an offer.
        var price = Util.GetCDNumberByTime(house.LeftTime) * (house.Facts?.ClearCDCostPerMinute ?? 0);
        if (price < 1)
            return;
        Good.OfferForGold(price, "LOC_UI_CAMP_CLEAR_CD_CONFIRM", () =>
        {
            // Checked again on confirmation, because time passes while the question is open. With
            // less than 2 left, the player gets a message and no request is sent.
            if (house.LeftTime < 2)
            {
                MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_FONT_SANS_CAMP_BUILD_LEVEL_UP_CANCAN"));
            }
            else
            {
                this.Ask(
                    MessageId.ReqClearCampCD, new ReqClearCampCD { Type = kind }, Cleared, static _ => Audio.Play(CampSounds.Hastened),
                    told: () => PlatformSDK.Instance.CancelPush(house.PushId));
            }
        });

        void Cleared()
        {
            Buttons.HideButtons();
            Audio.Play(CampSounds.Hastened);
        }
    }

    private void OnResourceBtn()
    {
        this.TellGuide(Guide.EVENT_CAMP_CLICK_CAMP_RESOURCE_BUTTON);
        Buttons.HideButtons();
        Harvest.HideResourceAddSfx();
        CampResourceScript.Node.Active = true;
        CampResourceScript.InitInfo();
    }

    private void GuideOpenLevelUpUI()
    {
        CampResourceScript.OnClickCloseButton();
        // Select stores the building that OpenCampLevelUpUI passes on after the delay. It
        // therefore has to run before the call is scheduled.
        Buttons.Select(CampType.BaseCamp);
        // Drops a call that is still waiting, so that two events in quick succession open the page
        // only once.
        CancelLater(OpenCampLevelUpUI);
        CallLater(OpeningDelay, OpenCampLevelUpUI);
    }

    /// <summary>
    /// A named method, because CancelLater must receive the same callback as CallLater.
    /// </summary>
    private void OpenCampLevelUpUI() => Buttons.OnClickLevelUpButton();
}
