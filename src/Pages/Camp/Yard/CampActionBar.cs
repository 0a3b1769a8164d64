using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Camp;

/// <summary>The actions available for the selected building, shown below it.</summary>
public sealed class CampActionBar : CampPiece
{
    private const float Gap = 14;
    private const float IconGap = 26;

    /// <summary>
    /// Y position of the building's description when the building's output or level is shown above it. Otherwise, the description is at <see
    /// cref="BelowName"/>.
    /// </summary>
    private const float BelowLimit = -54;
    private const float BelowName = -20;

    /// <summary>
    /// If the bar has n buttons, <c>anchors[n]</c> contains their positions. Each position is an index in <see cref="ButtonDummies"/>.
    /// </summary>
    private static readonly int[][] anchors = [[], [0], [1, 2], [0, 3, 4]];

    private static readonly Vector2 reach = new(500, 330);

    public Node[] ButtonDummies;
    public Button LevelUpButton;
    public Label LevelUpLeftTime;
    public Button FullPropsButton;
    public Button GatherMoneyButton;
    public Button GatherProvisionsButton;
    public Button BarrackSoldiersButton;
    public Button MiniingBtn;
    public Sprite MiningIcon;
    public Button SpeedUpButton;
    public Label BtnBuildName;
    public Label BtnBuildDesc;
    public Label BtnBuildLimit;
    public Sprite BtnBuildResIcon;
    public Node FullPropRedPoint;
    public Label CurrentCountDownTime;

    private CampType selected;

    /// <summary>The building whose actions are shown. <see cref="CampType.NonCampType"/> while the bar is closed.</summary>
    public CampType SelectedBuilding => Node.Active ? selected : CampType.NonCampType;

    public void HideButtons() => Node.Active = false;

    public void Select(CampType kind)
    {
        TellOfTap(kind);
        selected = kind;
        Place(ButtonsOf(kind));
        var building = Page.BuildingOf(kind).Node;
        var foot = building.LocalPosition.Y + building.Get<HitArea>()!.Area.Y;
        var belowBuilding = new Vector2(building.LocalPosition.X, foot - Gap);

        // Keep the bar on the screen.
        Node.LocalPosition = new Vector3(Vector2.Clamp(belowBuilding, -reach, reach), 0);
        Node.ShowAnew();
        this.TellGuide(Guide.EVENT_CAMP_BTN_REFRESH);
        Page.UpdateButtons();
        MenuHelper.FoldLowerMenu();
    }

    /// <summary>Updates the description, since the building's level and output can change while the bar is open.</summary>
    public void UpdateDescription()
    {
        if (Node.Active)
            Describe(new House(selected));
    }

    /// <summary>Shows whether the selected building is being upgraded, and the time left.</summary>
    public void UpdateWork()
    {
        var house = new House(SelectedBuilding);
        LevelUpButton.LooksDisabled = house.IsRising;
        LevelUpButton.Text = Util._T(house.IsRising ? "LOC_UI_CAMP_UPGRADING" : "LOC_UI_CAMP_UPGRADE");
        LevelUpLeftTime.Node.Active = house.IsRising;
        LevelUpLeftTime.SetClock(house.LeftTime);
    }

    /// <summary>Shows whether the player can fill the selected building with resources for free. If not, shows the time until they can.</summary>
    public void UpdateFullOutput()
    {
        if (Store.Of(SelectedBuilding) is not { } store)
            return;
        FullPropRedPoint.Active = store.IsFullOutputFree;
        CurrentCountDownTime.Node.Active = !store.IsFullOutputFree;
        CurrentCountDownTime.SetClock(House.Camp.GetLeftTimeCampFullProps(store.Kind));
    }

    // Use the field "selected" here, not SelectedBuilding. The tutorial can call this method while the bar is closed, and SelectedBuilding contains
    // no building then.
    public void OnClickLevelUpButton() => MenuManager.Instance.showPage(Const.Menu.PAGE_CAMP_LEVEL_UP, selected);

    protected override void OnWake()
    {
        LevelUpButton.Click.Set(OnClickLevelUpButton);
        FullPropsButton.Click.Set(() => Page.PullPropsUsePanelScript.Init(FullPropsInitData.Of(SelectedBuilding)));
        SpeedUpButton.Click.Set(() => Page.InfoShortcut.CampSpeedUpPanel.Open(SelectedBuilding));
        BarrackSoldiersButton.Click.Set(OnClickBarrackSoldiersButton);
        foreach (var button in (ReadOnlySpan<Button>)[GatherMoneyButton, GatherProvisionsButton, MiniingBtn])
            button.Click.Set(() => Page.Harvest.Collect(SelectedBuilding));
    }

    private void TellOfTap(CampType kind)
    {
        switch (kind)
        {
            case CampType.BaseCamp:
                this.TellGuide(Guide.EVENT_CAMP_CLICK_CAMP_BASE_BUTTON);
                Guiding.Tell(Const.Menu.PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPBASE_BASEBTN);
                break;
            case CampType.MarketCamp:
                this.TellGuide(Guide.EVENT_CAMP_CLICK_CAMP_MARKET_BUTTON);
                this.TellGuide(CHAPTER_CAMPMARKET_CAMP_UI);
                break;
            case CampType.FarmlandCamp:
                this.TellGuide(Guide.EVENT_CAMP_CLICK_CAMP_FARMLAND_BUTTON);
                this.TellGuide(CHAPTER_CAMP_FARMLAND_CAMP);
                break;
            case CampType.BarrackCamp:
                this.TellGuide(Guide.EVENT_CAMP_CLICK_BARRACK_BTN);
                break;
        }
    }

    private Button[] ButtonsOf(CampType kind) => kind switch
    {
        CampType.BaseCamp or CampType.ArmoryCamp => [LevelUpButton],
        CampType.BarrackCamp => [LevelUpButton, BarrackSoldiersButton],
        CampType.MarketCamp => [LevelUpButton, FullPropsButton, GatherMoneyButton],
        CampType.FarmlandCamp => [LevelUpButton, FullPropsButton, GatherProvisionsButton],
        CampType.WoodCamp => [LevelUpButton, FullPropsButton, Mining("LOC_UI_CAMP_BUTTON_MINIING_WOOD", "Camp_Wood")],
        CampType.StoneCamp => [LevelUpButton, FullPropsButton, Mining("LOC_UI_CAMP_BUTTON_MINIING_STONE", "Camp_Stone")],
        CampType.IronCamp => [LevelUpButton, FullPropsButton, Mining("LOC_UI_CAMP_BUTTON_MINIING", "Camp_Iron")],
        _ => [],
    };

    private Button Mining(string key, string icon)
    {
        MiniingBtn.Text = Util._T(key);
        MiningIcon.SpriteName = icon;
        return MiniingBtn;
    }

    private void Place(Button[] shown)
    {
        foreach (var button in (ReadOnlySpan<Button>)[LevelUpButton, FullPropsButton, GatherMoneyButton, GatherProvisionsButton, BarrackSoldiersButton, MiniingBtn])
            button.Node.Active = shown.Contains(button);
        for (var i = 0; i < shown.Length; i++)
            shown[i].Node.LocalPosition = ButtonDummies[anchors[shown.Length][i]].LocalPosition;
    }

    private void Describe(House house)
    {
        var store = Store.Of(house.Kind);
        BtnBuildName.Text = house.Name;
        BtnBuildDesc.Text = Util._T(house.Facts?.Desc ?? "");
        BtnBuildLimit.Node.Active = store != null || house.Kind == CampType.BaseCamp;
        BtnBuildResIcon.Node.Active = store != null;
        BtnBuildDesc.Node.LocalPosition = BtnBuildDesc.Node.LocalPosition with { Y = BtnBuildLimit.Node.Active ? BelowLimit : BelowName };
        SpeedUpButton.Node.Active = store is { TakesBoosts: true };
        if (store == null)
        {
            var limit = Wording.Level(house.Level);
            BtnBuildLimit.Text = $"[E69B36]{Util._T("LOC_UI_FONT_SANS_CAMP_BUILD_LEVEL_CURRENT_LIMIT")}[-]{Verdict.Good}{limit}[-]";
            return;
        }

        BtnBuildLimit.Text = $"{Verdict.Good}+{store.Output}/{Util._T("LOC_UI_COMMON_HOUR")}[-]";
        BtnBuildResIcon.SpriteName = store.Good.Icon;
        var end = BtnBuildLimit.Node.LocalPosition.X - BtnBuildLimit.Width / 2 + BtnBuildLimit.PrintedWidth;
        BtnBuildResIcon.Node.LocalPosition = BtnBuildResIcon.Node.LocalPosition with { X = end + IconGap };
    }

    private void OnClickBarrackSoldiersButton()
    {
        HideButtons();
        this.TellGuide(Guide.EVENT_CAMP_CLICK_BARRACK_SOLDIERS_BTN);
        Page.Drill.OpenHiring();
    }
}
