/*
 * Shows the current city's figures, governor and owner, and offers the ways onward from the hall:
 * quests, ranks, city details, moving the camp, or the world map. UpdateUI runs when the page is
 * prepared and again when the camp city changes. It sets what is known locally and passes
 * UpdateCityInfo to CurrentCity.ShowRecord to fill in the rest. Sub-pages open through
 * MenuHelper.SwitchCityHall, while Leave sends an event that ends the visit. Along the way the
 * page tells the tutorial which buttons exist and which were clicked.
 */
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using CurrentTitleInfoAck = NetMsg.CurrentTitleInfoAck;

namespace Hufu.Pages.City;

/// <summary>The governor's page: the state of the city, and what the player can do here.</summary>
public sealed class CityCityHallEntryUI : PopupPage
{
    private const float GuideDelay = 0.3f;

    public Button QuestButton;
    public Node QuestCompleteTip;
    public Button PromoteButton;
    public Button ContributionButton;
    public Button GuildContributionButton;
    public Button ButtonBack;
    public Button CityDetailsBtn;
    public Node MyCityShowObj;
    public Node OtherCityShowObj;
    public Button MoveToCityBtn;
    public Label WorldSatTaiShou;
    public Label WorldSatState;
    public Label WorldSatPeopleNumber;
    public Label WorldSatBingLi;
    public Label WorldSatZiJing;
    public Label WorldSatJunLiang;
    public Label GuildName;
    public Label CityName;
    public Label CityName2;
    public Label ForceName;
    public Sprite ForceSeal;
    public Image GovernorPaint;

    protected override void _init_()
    {
        LeaveBy(ButtonBack.Node);
        Door.To(QuestButton, Const.Menu.PAGE_CITY_CITY_HALL_QUEST, OpenQuests);
        Door.To(PromoteButton, Const.Menu.PAGE_CITY_CITY_HALL_TITLE_RANK, OpenRank);
        // Both buttons offer to move the camp to the city the player is in at the moment of the
        // click, and differ only in the payment. A completed move comes back through
        // Player.OnCampCityChanged, which redraws the page.
        ContributionButton.Click.Set(() => CampMoving.Offer(this, Player.CurrentCityId, CampMoving.Payment.Contribution));
        GuildContributionButton.Click.Set(() => CampMoving.Offer(this, Player.CurrentCityId, CampMoving.Payment.GuildContribution));
        CityDetailsBtn.Click.Set(static () => MenuHelper.SwitchCityHall(Const.Menu.PAGE_CITY_CITY_HALL_CITY_CONTRIBUTION));
        Events.Of(GovernorPaint.Node).Click.Set(static () => Audio.Play(Const.SoundEffect.CITYHALL_OFFICER));
        MoveToCityBtn.Click.Set(ChooseOnMap);
    }

    /// <summary>
    /// The answer travels back inside the event object: the handler writes the promote button and
    /// this page's panel into it for the sender to read.
    /// </summary>
    protected override void FollowAlways(Following on) => on.Hear<Const.MainUIGoalGetButton>(
        Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_CITY_QUEST_PROMOTE_BTN, question =>
        {
            question.Button = PromoteButton.Node;
            question.Panel = Node.Get<Panel>();
        });

    protected override void _prepare_() => UpdateUI();

    protected override void Follow(Following on) => on.Hear(Player.OnCampCityChanged, UpdateUI);

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_CITY_HALL_ENTRY_QUEST_BUTTON, QuestButton);
        this.ShowGuide(Guide.DATA_CITY_HALL_ENTRY_PROMOTE_BUTTON, PromoteButton);
        // Only this announcement is delayed. The two chapter events below go out at once, so they
        // are sent before it although they stand later in the method.
        CallLater(GuideDelay, () => this.TellGuide(Guide.EVENT_CITY_CITY_HALL_ENTRY_SHOW_END));
        this.ShowGuide(Chapter.CHAPTER_RANK_DIALOGUE_END, PromoteButton);
        this.TellGuide(Chapter.CHAPTER_RANK_DIALOGUE_END);
        this.ShowGuide(Chapter.CHAPTER_QUEST_CITY_HALL, QuestButton);
        this.TellGuide(Chapter.CHAPTER_QUEST_DIALOGUE_END);
    }

    protected override void _submit_() => this.HideFromGuide();

    /// <summary>
    /// CityCityHallUI passes the same event to its base class, so this leaves the whole hall and
    /// not just this sub-page.
    /// </summary>
    protected override void Leave() => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CITY_HALL_BACK);

    /// <summary>
    /// EnterWorld must run this when the world camera exists, because the instance is used without
    /// a null check.
    /// </summary>
    private static void OnBackToCity(object? city) => Util.EnterWorld(static () =>
    {
        var camera = WorldCameraController.Instance!;
        camera.WorldCameraMode = CameraMode.DRAG_MODE;
        camera.moveToTop(triggerBySelf: false, isMoveToCity: true);
    });

    private void UpdateUI()
    {
        CityName.Text = CurrentCity.Title("LOC_UI_CITY_CITYHALL_NAME");
        CityName2.Text = CurrentCity.Name;
        // Ownership is settled in two steps. With current city 5 and camp city 5, the home block
        // and the map button appear at once. With current city 7 and camp city 5, both blocks and
        // the button stay hidden until UpdateCityInfo learns which force holds city 7.
        var isHome = Player.CurrentCityId == Player.CampCityId;
        MyCityShowObj.Active = MoveToCityBtn.Node.Active = isHome;
        OtherCityShowObj.Active = false;
        QuestCompleteTip.Active = CurrentCity.HasQuestToHandIn;
        CurrentCity.ShowRecord(UpdateCityInfo);
    }

    private void UpdateCityInfo(LocalCityData city)
    {
        if (IsDestroyed)
            return;
        // Compares the ids again instead of relying on the earlier result, because the camp may
        // have moved while the record was on its way. In the home city nothing is changed here, so
        // the state set by UpdateUI stands.
        if (Player.CurrentCityId != Player.CampCityId)
            OtherCityShowObj.Active = MoveToCityBtn.Node.Active = city.Force == Player.ForceId;
        var governor = city.GovernorRow;
        // A city can be without a governor. The portrait is then hidden, and the name line below
        // shows the text for "none".
        GovernorPaint.Node.Active = governor != null;
        if (governor != null)
            Util.SetHeroTexture(GovernorPaint, governor.ID);
        WorldSatTaiShou.Text = governor == null ? Util._T("LOC_UI_COMMON_NONE") : Util.Fill("LOC_UI_COMMON_POSITIVELY", Util._T(governor.Name1));
        WorldSatState.Text = Util.Fill("LOC_UI_COMMON_CITYSTATE", city.StateText);
        WorldSatPeopleNumber.Text = Util.Fill("LOC_UI_COMMON_POPULATION", Util.GetNumber(city.Population));
        WorldSatBingLi.Text = Util.Fill("LOC_UI_CITY_HALL_SOLDIERS", Util.GetNumber(city.AllSoldiers));
        WorldSatZiJing.Text = Util.Fill("LOC_UI_COMMON_MONEY", Util.GetNumber(city.Money));
        WorldSatJunLiang.Text = Util.Fill("LOC_UI_COMMON_HALLPROVISIONS", Util.GetNumber(city.Provisions));
        GuildName.Text = city.GuildText;
        // The fallback is a text key, not a finished text, so it goes through the same translation
        // as a real force name.
        ForceName.Text = Util._T(ForceForceTable.Instance.findById(city.Force)?.Name ?? "LOC_UI_COMMON_NONE");
        ForceSeal.SpriteName = ForceLook.Seal(city.Force);
    }

    private void OpenQuests()
    {
        MenuHelper.SwitchCityHall(Const.Menu.PAGE_CITY_CITY_HALL_QUEST);
        this.TellGuide(Guide.EVENT_CITY_CITY_HALL_ENTRY_CLICK_QUEST_BUTTON);
        this.TellGuide(Chapter.CHAPTER_QUEST_CITY_ENTRY);
    }

    /// <summary>
    /// Asks the server which office the player has applied for, then opens the page of ranks and offices. The page opens even if the request fails.
    /// </summary>
    private void OpenRank()
    {
        this.TellGuide(Guide.EVENT_CITY_CITY_HALL_ENTRY_CLICK_PROMOTE_BUTTON);
        this.TellGuide(Chapter.CHAPTER_RANK_PAGE_CITY_HALL_END);
        this.AskWithoutErrorBox<CurrentTitleInfoAck>(MessageId.ReqCurrentTitleInfo, null, Open, _ => Open(null));

        // The server's answer is handed to the rank page as its opening data. It is null after a
        // failed request.
        static void Open(CurrentTitleInfoAck? applied) => MenuHelper.SwitchCityHall(Const.Menu.PAGE_CITY_CITY_HALL_TITLE_RANK, applied);
    }

    /// <summary>Leaves the city and opens the world map, where the player can choose another city.</summary>
    private void ChooseOnMap()
    {
        // Register the listener before leaving, so that the event is caught even if leaving raises
        // it immediately. ListenOnce keeps it from firing again on later returns.
        WorldEventCenter.Instance.ListenOnce(WorldEventType.WORLD_EVENT_BACK_TO_CITY, OnBackToCity);
        Leave();
    }
}
