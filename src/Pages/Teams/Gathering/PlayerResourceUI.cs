/*
 * Fills a card beside one of the player's points, which is looked up in the player's data at each
 * use. RefreshUI redraws the whole card on resource events and leaves the page if the point is
 * gone. UpdateInfo also runs alone each second, to keep the clock and the amount current. Along
 * the way the page reports its opening, closing and button taps to the tutorial guide, which some
 * of the overrides exist for.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Teams;

/// <summary>The card of one of the player's own resource points: the remaining amount and time, and the teams that gather there.</summary>
public sealed class PlayerResourceUI : PopupPage
{
    public Node ColliderObject;
    public Widget ResourceInfo;
    public Sprite ResourceIcon;
    public Label ResourceName;
    public Label ResourcePosition;
    public Label ResourceNumberTitle;
    public Label ResourceNumber;
    public Label ResourceTime;
    public Label ResourceTeamNum;
    public Button ExploitButton;
    public Button TeamButton;

    public ulong ResourceId => (ulong)InitialData!;

    private LocalPlayerResourceData? Point => Player.GetResourceByUid(ResourceId);

    /// <summary>
    /// Also 0 while the point has no details, so the team button then behaves as if nobody gathers.
    /// </summary>
    private int Gatherers => Point?.DetailInfo?.DetailInfo.Count ?? 0;

    protected override void _init_()
    {
        LeaveBy(ColliderObject);
        ExploitButton.Click.Set(OnClickExploitButton);
        TeamButton.Click.Set(OnClickTeamButton);
    }

    protected override void _prepare_() =>
        ResourceInfo.PlaceBeside(PointCard.OnScreen(Point?.Place?.Position));

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnResourceDetailChanged, Player.OnResourceChanged], RefreshUI);
        on.Every(1, UpdateInfo);
        RefreshUI();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_PLAYER_RESOURCE_UI_TEAN_BUTTON, ExploitButton);
        this.ShowGuide(DATA_PLAYER_RESOURCE_UI_IS_SHOWED, Node);
        this.TellGuide(EVENT_PLAYER_RESOURCE_SHOW_END);
    }

    protected override void _submit_() => this.HideFromGuide();

    protected override void Leave()
    {
        this.TellGuide(EVENT_PLAYER_RESOURCE_CLICK_CLOSE_BUTTON);
        base.Leave();
    }

    private void RefreshUI()
    {
        if (Point is not { Info: var info })
        {
            // Calls the base method and not the override above, because the guide must not take a
            // vanished point for a tap on the close button.
            base.Leave();
            return;
        }

        ResourceIcon.SpriteName = Util.GetResourceIconByType((ResourceType)info.Type);
        ResourceName.Text = Util.GetResourceNameByType((int)info.Type);
        ResourcePosition.Text = Util.GetResourcePosition((int)info.PosId);
        ResourceNumberTitle.Text = Util.Fill("LOC_UI_FONT_SANS_CAMP_LEVEL_UP_RESULT_TWO", Util.GetResourceName((int)info.Type));
        ResourceTeamNum.Text = $"{Gatherers}";
        TeamButton.Text = Util._T(Gatherers > 0 ? "LOC_UI_PLAYERRESOURCEUI_MU_TROOP" : "LOC_UI_PLAYERRESOURCEUI_MU_TROOP_1");
        // The button only looks disabled. The tap still reaches OnClickTeamButton, which explains
        // with a tip why no list opens.
        TeamButton.LooksDisabled = Gatherers == 0;
        UpdateInfo();
    }

    private void UpdateInfo()
    {
        // The timer can fire when the point no longer exists. Leaving the page is left to
        // RefreshUI.
        if (Point is not { } point)
            return;
        ResourceTime.Text = TeamLook.Clock(point.CdTime);
        // Without details the point counts as full. A total of 5000 shows 5000/5000 at first, and
        // 3200/5000 once the details say that 3200 remain.
        ResourceNumber.Text = $"{point.DetailInfo?.ResourceNum ?? point.Info.ResourceNum}/{point.Info.ResourceNum}";
    }

    private void OnClickTeamButton()
    {
        if (Gatherers == 0)
            Tip.Say("LOC_UI_PLAYERRESOURCEUI_NO_EXPLOITATION_TROOP");
        else
            MenuManager.Instance.showPage(PAGE_PLAYER_RESOURCE_INFO, ResourceId);
    }

    private void OnClickExploitButton()
    {
        this.TellGuide(EVENT_PLAYER_RESOURCE_CLICK_TEAM_BUTTON);
        MenuHelper.ShowPlayerResourceChoosePage(PageName, ResourceId);
    }
}
