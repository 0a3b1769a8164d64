using System.Numerics;
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>The buttons above the buildings of a town. A ring marks each building where the player has a quest.</summary>
public sealed class CityUI : MenuPanel
{
    /// <summary>Smallest distance between a button and the left or right edge of the screen.</summary>
    private const float Margin = 64;
    private const float Spacing = 128;

    /// <summary>
    /// Largest distance that a button moves to avoid the buttons of the main screen. If the button would have to move further, it is hidden.
    /// </summary>
    private const float FarthestWay = 120;
    private const float SecondsToFade = 0.25f;

    private const int BehindNames = -1;

    /// <summary>The area of a button, relative to the center of its round icon.</summary>
    private static readonly Rect room = new(-35, -34, 210, 68);

    /// <summary>
    /// The events that are sent to the tutorial when the player enters a building. The events in <c>Tap</c> are sent when the player clicks the
    /// building's button. The event <c>Arrival</c> is sent when the camera has reached the building.
    /// </summary>
    private static readonly Dictionary<CityBuildingType, (string[] Tap, string? Arrival)> guideEvents = new()
    {
        [CityBuildingType.CITYHALL] =
            ([Guide.EVENT_CITY_CLICK_CITY_HALL, Chapter.CHAPTER_RANK_PAGE_CITY, Chapter.CHAPTER_QUEST_CITY_HALL], Guide.EVENT_CITY_CLICK_CITY_HALL_CALL_BACK),
        [CityBuildingType.FARMLAND] = ([Guide.EVENT_CITY_CLICK_ENTER_FARMLAND_BUTTON], null),
        [CityBuildingType.MANSION] =
            ([Guide.EVENT_CITY_CLICK_ENTER_MANSION_BUTTON, Chapter.CHAPTER_HERO_GIFT_PAGE_CITY], Guide.EVENT_CITY_CLICK_ENTER_MANSION),
        [CityBuildingType.STREET] = ([Guide.EVENT_CITY_CLICK_ENTER_STREET_BUTTON], Guide.EVENT_CITY_CLICK_ENTER_STREET),
    };

    /// <summary>The buttons in the order of <see cref="CityBuildingType"/>.</summary>
    public Node[] BuildingButton;
    public Panel HintParentPanel;

    private readonly Vector2[] places = new Vector2[(int)CityBuildingType.NUM];
    private readonly Node?[] hints = new Node?[(int)CityBuildingType.NUM];

    private static TutorialSystem Tutorial => TutorialSystem.Instance;

    protected override void _init_()
    {
        for (var building = CityBuildingType.CITYHALL; building < CityBuildingType.GATE; building++)
        {
            var kind = building;
            Door.To(ButtonOf(kind), Const.GetBuildingMenuName((int)kind), () => Enter(kind));
        }

        Events.Of(ButtonOf(CityBuildingType.GATE)).Click.Set(static () => Util.EnterWorld(null));
    }

    protected override void FollowAlways(Following on) =>
        on.Hear<Const.MainUIGoalGetCityData>(Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_CITY_UI_DATA, GetMainUIGoalCityData);

    protected override void _prepare_()
    {
        UpdateCityButton();
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_SHOW_FROCE);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_CITY_UI_EXCUTE_ADV_EVENT, CheckAdvEvent);
        on.Hear(Const.UIEvents.EVENT_UPDATE_CITY_BTN, UpdateCityButton);
    }

    protected override void _showEnd()
    {
        var hall = ButtonOf(CityBuildingType.CITYHALL);
        var mansion = ButtonOf(CityBuildingType.MANSION);
        this.ShowGuide(Guide.DATA_CITY_BUILDING_CITY_HALL_BUTTON, hall);
        this.ShowGuide(Guide.DATA_CITY_BUILDING_MANSION_BUTTON, mansion);
        this.ShowGuide(Guide.DATA_CITY_BUILDING_STREET_BUTTON, ButtonOf(CityBuildingType.STREET));
        this.ShowGuide(Guide.DATA_CITY_BUILDING_FARMLAND_BUTTON, ButtonOf(CityBuildingType.FARMLAND));
        this.ShowGuide(Guide.DATA_CITY_UI_HINT_PARENT, HintParentPanel);
        this.ShowGuide(Chapter.CHAPTER_HERO_GIFT_PAGE_CITY, mansion);
        this.TellGuide(Chapter.CHAPTER_HERO_GIFT_PAGE_CITY);
        this.ShowGuide(Chapter.CHAPTER_RANK_PAGE_CITY, hall);
        this.TellGuide(Chapter.CHAPTER_RANK_MAIN_UI);
        this.ShowGuide(Chapter.CHAPTER_QUEST_CITY_PAGE, hall);
        this.TellGuide(Chapter.CHAPTER_QUEST_CITY_PAGE);
        CallLater(0, CheckAdvEvent);
    }

    protected override void _submit_()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HIDE_FROCE);
        this.HideFromGuide();
        for (var building = CityBuildingType.CITYHALL; building < CityBuildingType.NUM; building++)
            ShowHint(building, false);
    }

    protected override void OnLateUpdate()
    {
        if (PageStatus == Status.SHOW)
            UpdateCityButton();
    }

    /// <summary>Starts the adventure that has led the player to this city, if there is one.</summary>
    private static void CheckAdvEvent()
    {
        var adventures = Player.AdvDataNew;
        if (Tutorial.IsCompleteNewGuide() && adventures.TargetCityId == Player.CurrentCityId
            && adventures.TargetWAndEId?.Split('/') is [var ware, var id]
            && adventures.getEvent(int.Parse(ware), int.Parse(id)) is { Status: NewAdvEventState.OCCURS } adventure)
        {
            adventures.Introduce(adventure, () => MenuManager.Instance.showPage(Const.Menu.PAGE_ADV_GOVERNANCE_UI, adventure));
        }
    }

    /// <summary>Moves apart each pair of buttons that are too close to each other. Each button moves by half of the missing distance.</summary>
    private static void PushApart(Span<Vector2> places)
    {
        for (var j = 0; j < places.Length; j++)
        {
            for (var k = 0; k < places.Length; k++)
            {
                var between = places[j] - places[k];
                if (between.Length() is > 0 and < Spacing and var distance)
                {
                    var step = between / distance * (Spacing - distance) / 2;
                    (places[j], places[k]) = (places[j] + step, places[k] - step);
                }
            }
        }
    }

    /// <summary>
    /// Returns whether the player has a quest to do in the building. For the city hall, returns whether the player can hand in a quest there.
    /// </summary>
    private static bool HasWork(CityBuildingType building)
    {
        if (building != CityBuildingType.CITYHALL)
            return CurrentCity.QuestAt(building) != null;
        return Player.CurrentCityId == Player.CampCityId && CurrentCity.HasQuestToHandIn;
    }

    private Node ButtonOf(CityBuildingType building) => BuildingButton[(int)building];

    private void Enter(CityBuildingType building)
    {
        if (CityController.Instance is not { IsMoving: false } town)
            return;
        var (tap, arrival) = guideEvents.GetValueOrDefault(building, ([], null));
        foreach (var moment in tap)
            this.TellGuide(moment);
        if (building == CityBuildingType.MANSION)
            WorldData.Instance.GetCity(Player.CurrentCityId, static city => NetHelper.ReqHeroClass(city.Heroes), isReq: true);
        town.EnterBuilding(building, () =>
        {
            if (arrival != null)
                this.TellGuide(arrival);
            MenuManager.Instance.showPage(Const.GetBuildingMenuName((int)building), building == CityBuildingType.MANSION ? CurrentCity.QuestAt(building) : null);
        });
    }

    private void GetMainUIGoalCityData(Const.MainUIGoalGetCityData question)
    {
        if (question.index >= 0 && CityController.Instance is { } town)
        {
            question.trans = ButtonOf(town.City.Buildings[question.index].BuildingType);
            question.panel = HintParentPanel;
        }
    }

    private void UpdateCityButton()
    {
        if (Camera.Main is not { Target: null } camera || CityController.Instance?.City.Buildings is not { } buildings)
            return;
        for (var i = 0; i < buildings.Length; i++)
        {
            var seen = camera.ToInterface(buildings[i].Node.Position);
            places[i] = new Vector2(Math.Clamp(seen.X, Margin - Screen.Width / 2, Screen.Width / 2 - Margin), seen.Y);
            ShowHint(buildings[i].BuildingType, !Tutorial.IsUnderWay && HasWork(buildings[i].BuildingType));
        }

        PushApart(places.AsSpan(0, buildings.Length));
        NameCover.Measure();

        // Skip buildings behind the camera. The camera looks towards smaller x values.
        for (var i = 0; i < buildings.Length; i++)
        {
            if (buildings[i].Node.Position.X < camera.Node.Position.X)
                Place(buildings[i].BuildingType, places[i]);
        }
    }

    private void Place(CityBuildingType building, Vector2 place)
    {
        place.Y -= NameCover.Sinking(room.Moved(place), FarthestWay);
        place.Y += NameCover.Rising(room.Moved(place), FarthestWay);
        ButtonOf(building).LocalPosition = new Vector3(place, 0);
        var look = ButtonOf(building).Get<Widget>()!;
        var step = Time.RealDelta / SecondsToFade;
        look.Alpha += Math.Clamp(NameCover.Visibility(room.Moved(place)) - look.Alpha, -step, step);
        hints[(int)building]?.Active = look.Alpha > 0;
    }

    /// <summary>Shows or hides the ring around a building's button. The ring is drawn behind the names.</summary>
    private void ShowHint(CityBuildingType building, bool isShown)
    {
        ref var hint = ref hints[(int)building];
        if (isShown && hint == null)
        {
            WorldUISfxHelper.CreateUISfx(WorldUISfxHelper.UI_SFX_CITY_BUILDING_HINT, ButtonOf(building), null, ref hint);
            hint?.Get<Effect>()?.Depth = BehindNames;
        }
        else if (!isShown && hint != null)
        {
            hint.Destroy();
            hint = null;
        }
    }
}
