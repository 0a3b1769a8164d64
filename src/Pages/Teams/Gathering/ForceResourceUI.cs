/*
 * Draws a card beside a contested point from the world data, which is looked up by ResourceId at
 * each use. A general change of resources only requests the details, and the card is redrawn by
 * InitInfo when a detail event names this point. InitInfo chooses between two layouts: an
 * exhausted point with a countdown, which ShowRecovery updates each second, and an active one with
 * holder, amount, teams and war. The BattleInfo panel opens from the battle button and is
 * refreshed or closed by the same detail events.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>Shows a resource point that countries fight for: its holder, its remaining amount and the current fight.</summary>
public sealed class ForceResourceUI : PopupPage
{
    private static readonly Heading own = new("ForceResourceTitle", Color.Parse("C7E4FF"), Color.Parse("83BFFE"));
    private static readonly Heading hostile = new("ForceResourceTitle2", Color.Parse("FFDBDB"), Color.Parse("FF7577"));
    private static readonly Heading nobodys = new("ForceResourceTitle3", Color.Parse("EEFFDA"), Color.Parse("C1FF79"));

    public Node ColliderObject;
    public Widget ResourceInfo;
    public Sprite ResourceForceIcon;
    public Label ResourceForceName;
    public Sprite ResourceIcon;
    public Label ResourceName;
    public Label ResourcePosition;
    public Label ResourceNumberTitle;
    public Label ResourceNumber;
    public Label ResourceTeamNumTitle;
    public Label ResourceTeamNum;

    /// <summary>Strength of the first troop that an attacker would meet: green if the player's best team is stronger, otherwise red.</summary>
    public Label HolderPower;
    public Node BtnRoot;
    public Node RestingTip;
    public Button TeamButton;
    public Button ExploitButton;
    public Sprite ExploitIcon;
    public Button MyTeamBtn;
    public Button BattleButton;
    public Node BattleEffect;
    public Node SfxParentNode;
    public ForceResourceBattleInfo BattleInfo;

    private Node? circle;

    public ulong ResourceId => Argument.Item1;

    private bool IsMarkedOnMap => Argument.Item2;

    /// <summary>
    /// The page must be opened with this pair: the id of the point, and whether to mark it with a
    /// circle. Another type of argument makes the cast fail as soon as ResourceId is read.
    /// </summary>
    private MenuHelper.DataWrapper<ulong, bool> Argument => (MenuHelper.DataWrapper<ulong, bool>)InitialData!;

    private LocalForceResourceData? Point => WorldData.Instance.GetResourceByUid(ResourceId);

    /// <summary>
    /// Needs both a defender and an attacker. A missing point or missing details count as no war.
    /// </summary>
    private bool IsAtWar => Point?.DetailInfo is { DefencerInfo: not null, AttackerInfo: not null };

    /// <summary>
    /// Without template data the place counts as unknown. The marker then goes to the center of the
    /// screen, and InitInfo shows a text instead of a position.
    /// </summary>
    private ResourceWorldPositionData? Place => Point is { TemplateData: not null } point ? point.Place : null;

    /// <summary>
    /// Back closes the battle panel first. The page itself reacts only if Close returns false.
    /// </summary>
    public override bool tryBack() => BattleInfo.Node.Close() || base.tryBack();

    protected override void _init_()
    {
        LeaveBy(ColliderObject);
        TeamButton.Click.Set(() => ForceResourceTroopListUI.Open(this, ResourceId, isDefender: true));
        ExploitButton.Click.Set(() => MenuHelper.ShowPlayerResourceChoosePage(PageName, ResourceId));
        MyTeamBtn.Click.Set(() => MenuManager.Instance.showPage(Const.Menu.PAGE_FORCE_RESOURCE_INFO, ResourceId));
        BattleButton.Click.Set(OnClickBattleBtn);
    }

    protected override void _prepare_()
    {
        BattleInfo.Node.Close();
        SfxParentNode.LocalPosition = PointCard.OnScreen(Place?.Position);
        ResourceInfo.PlaceBeside(SfxParentNode.LocalPosition);
        SfxParentNode.Active = IsMarkedOnMap;
        // The circle is created when it is first needed and then kept in `circle`. Later openings
        // only switch its parent node on or off.
        if (IsMarkedOnMap && circle == null)
            WorldUISfxHelper.CreateUISfx("UISfx/effect_ui_circle3_pfb", SfxParentNode, null, ref circle);
    }

    protected override void Follow(Following on)
    {
        on.Hear(WorldData.Instance.OnResourceChanged, () => NetHelper.reqForceResourceDetailInfo(ResourceId));
        on.Hear(WorldData.Instance.OnResourceDetailChanged, OnResourceDetailChanged);
        on.Every(1, ShowRecovery);
        InitInfo();
    }

    private void OnResourceDetailChanged(List<ulong> points)
    {
        if (!points.Contains(ResourceId))
            return;
        InitInfo();
        // When the war is over, the panel has nothing left to show. Otherwise it is refreshed only
        // if it is already open, because Init is also what the battle button calls to open it.
        if (!IsAtWar)
            BattleInfo.Node.Close();
        else if (BattleInfo.Node.Active)
            BattleInfo.Init(ResourceId);
    }

    private void InitInfo()
    {
        // Both are switched off first, because the early returns below skip the code that sets
        // them. HolderPower also has to stay hidden when the player's own force holds the point.
        BattleEffect.Active = false;
        HolderPower.Node.Active = false;
        // Until the details are there, the remaining fields keep their previous content.
        if (Point is not { Info: var info, DetailInfo: { } detail } point)
            return;
        var isExhausted = point.CdTime > 0;
        if (isExhausted)
            ShowHeading(nobodys, "LOC_UI_FORCERESOURCEUI_EXHAUSTED");
        else
            ShowHolder(ForceForceTable.Instance.findById((int)info.Force));
        ResourceIcon.SpriteName = Util.GetResourceIconByType((ResourceType)info.Type);
        ResourceName.Text = Util.GetResourceNameByType((int)info.Type);
        ResourcePosition.Text = Place is { } place ? Util.GetForceResourcePosition(place.Path) : Util._T("LOC_UI_FORCERESOURCEUI_NOT_KONOWN");
        BtnRoot.Active = !isExhausted;
        RestingTip.Active = isExhausted;
        if (isExhausted)
        {
            ResourceTeamNumTitle.Text = Util._T("LOC_UI_FORCERESOURCEUI_STATE");
            ResourceTeamNum.Text = Util._T("LOC_UI_FORCERESOURCEUI_EXHAUSTED");
            ResourceNumberTitle.Text = Util._T("LOC_UI_FORCERESOURCEUI_RECOVERY_TIME");
            ShowRecovery();
            return;
        }

        ResourceNumberTitle.Text = Util.Fill("LOC_UI_FONT_SANS_CAMP_LEVEL_UP_RESULT_TWO", Util.GetResourceName((int)info.Type));
        ResourceNumber.Text = $"{detail.ResourceNum}/{point.TemplateData?.Amount ?? 0}";
        ResourceTeamNumTitle.Text = Util._T("LOC_UI_FORCERESOURCEUI_COLLECT_TROOP");
        ResourceTeamNum.Text = $"{detail.DefencerInfo?.TroopNumber ?? 0}";
        if (detail.DefencerInfo?.Info is { Team: { } first } holder && holder.Force != Player.ForceId)
            ShowPower(first.Fightpoint);
        ShowWar(hasOwnTeams: detail.DetailInfo.Count > 0);
    }

    private void ShowPower(long power)
    {
        // An empty team place counts as 0. For example, places with 900, nothing and 1200 give
        // 1200, which passes the test below against a holder of 1200, since a tie is enough.
        // TeamSetting needs at least one place, because Max throws on an empty sequence.
        var best = Player.TeamSetting.Select(static (team, place) => team?.GetTeamPower(FateTeamType.TEAM, place, isEnemy: false) ?? 0).Max();
        HolderPower.Node.Active = true;
        HolderPower.Text = Util.Fill("LOC_WAR_TEAM_POWER", power);
        HolderPower.Color = Verdict.ColorOf(best >= power);
    }

    private void ShowHolder(ForceForceData? holder)
    {
        // The next line must test for null before it uses this result, because a point without a
        // holder is nobody's and not hostile.
        var held = holder?.ID == Player.ForceId ? own : hostile;
        ShowHeading(holder == null ? nobodys : held, holder?.Name ?? "LOC_UI_WORLD_NAME_NONE_FORCE");
    }

    private void ShowHeading(Heading heading, string text)
    {
        ResourceForceIcon.SpriteName = heading.Ribbon;
        ResourceForceName.GradientTop = heading.Top;
        ResourceForceName.GradientBottom = heading.Bottom;
        ResourceForceName.Text = Util._T(text);
        // Records compare by value, and the ribbon names differ, so only the hostile heading
        // matches. The player's own points and those of nobody both offer to collect instead of to
        // occupy.
        ExploitButton.Text = Util._T(heading == hostile ? "LOC_UI_FORCERESOURCEUI_OCCUPY" : "LOC_UI_FORCERESOURCEUI_COLLECT");
        ExploitIcon.SpriteName = heading == hostile ? "VSStart" : "QuestIcon_Agriculture";
    }

    private void ShowWar(bool hasOwnTeams)
    {
        BattleEffect.Active = IsAtWar;
        BattleButton.LooksDisabled = !IsAtWar;
        BattleButton.Text = Util._T(IsAtWar ? "LOC_UI_FORCERESOURCEUI_WAR_STATUS" : "LOC_UI_FORCERESOURCEUI_WAR_STATUS_1");
        MyTeamBtn.Node.Active = hasOwnTeams;
        // Mirrors the position of MyTeamBtn, so that the two buttons stand on both sides of the
        // middle: with MyTeamBtn at X = 120, this one goes to -120. Alone, it moves to the middle.
        BattleButton.Node.LocalPosition = MyTeamBtn.Node.LocalPosition with { X = hasOwnTeams ? -MyTeamBtn.Node.LocalPosition.X : 0 };
    }

    private void ShowRecovery()
    {
        // The timer also runs while the point isn't exhausted. This label shows the amount then,
        // and the check on CdTime keeps the clock from overwriting it.
        if (Point is { CdTime: > 0 } point)
            ResourceNumber.Text = TeamLook.Clock(point.CdTime);
    }

    private void OnClickBattleBtn()
    {
        // The button only looks disabled without a war. It still takes the tap, so that the player
        // is told the reason.
        if (!Tip.Refuses(IsAtWar ? null : "LOC_UI_FORCERESOURCEUI_NOT_HAVE_WAR_STATUS_CURRENT"))
            BattleInfo.Init(ResourceId);
    }

    private sealed record Heading(string Ribbon, Color Top, Color Bottom);
}
