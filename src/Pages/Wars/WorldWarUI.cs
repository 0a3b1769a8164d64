/*
 * Takes one war through the stages in data.Type: Prepare, Begin and End. Build redraws the page
 * from War, the siege figures and the history record, so handlers update these first and then call
 * it. The notice of a start, or a repeated question about a foreign war, leads to
 * ReqWorldWarStartInfo, whose answer moves the page to Begin. OnWorldWarEnded turns the closing
 * message into a history record and moves it to End. A past war opens with such a record already
 * present.
 */
using Cacheproto;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Sieges;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using Matchingproto;
using NetMsg;
using Kind = NetMsg.WorldWarSceneBuildingType;

namespace Hufu.Pages.Wars;

/// <summary>
/// The page of one war before, during and after its siege: both sides, the remaining time, the player's teams, and the button to enter.
/// </summary>
public sealed class WorldWarUI : PopupPage
{
    /// <summary>Seconds between the start of a siege and the request for its data. The battle server needs this time to get ready.</summary>
    private const double StartDelay = 0.3;

    /// <summary>
    /// The clocks count whole seconds, so two refreshes per second keep them at most about half a
    /// second behind.
    /// </summary>
    private const double RefreshSeconds = 0.5;
    /// <summary>
    /// With a refresh every 0.5 seconds, about one refresh in ten asks the server.
    /// </summary>
    private const double SecondsBetweenQuestions = 5;
    /// <summary>
    /// Teams can be sent from 1800 seconds, or 30 minutes, before the siege starts.
    /// </summary>
    private const int SecondsOfSending = 1800;
    private const string Lesson = "TutorialWorldWar";

    public Node ColliderObject;
    public Node CloseBtn;
    public Button AwardBtn;
    public Button HistoryBtn;
    public Button RankBtn;
    public Button InstructionBtn;
    public Button EnterBtn;
    public Button WatchBtn;
    public Grid Buttons;
    public Node DrawTag;
    public Node TeamInfo;
    public WorldWarTeamTemplete[] WorldWarTeams;
    public WarSidePanel PlayerInfo;
    public WarSidePanel EnemyInfo;
    public Label StartTime;
    public Label StartTip;
    public Label EndTime;
    public Label FightTip;
    public Node EndTip;
    public Label OwnDeeds;
    public Label CityInfo;

    /// <summary>
    /// Holds the page's whole state and is changed as the war proceeds. ShowHistory passes it to
    /// the list of past wars so that the page can come back as it was.
    /// </summary>
    private MenuHelper.WorldWarInfoDataWrapper data;
    /// <summary>
    /// The real time before which FollowForeignWar doesn't ask again.
    /// </summary>
    private double nextQuestion;

    private static WorldData World => WorldData.Instance;

    /// <summary>The war that the page shows; null if it is over.</summary>
    private LocalWorldWarData? War => data.Type == WorldWarInfoShowType.End ? null : World.GetWorldWar(data.WorldWarId);

    protected override void _init_()
    {
        LeaveBy(CloseBtn, ColliderObject);
        EnterBtn.Click.Set(OnClickEnter);
        AwardBtn.Click.Set(ShowAwards);
        // A record with a Uid is passed on whole. The record that OnWorldWarEnded builds has no
        // Uid, so after a siege watched here the ranking page gets only the war's number.
        RankBtn.Click.Set(() => MenuManager.Instance.showPage(Const.Menu.PAGE_WORLD_WAR_RANK, data.HistoryData is { Warinfo.Uid: not 0 } log ? log : (object)data.WorldWarId));
        HistoryBtn.Click.Set(ShowHistory);
        Door.Lead(WatchBtn, Const.Menu.PAGE_WORLD_WAR_SCENE_VS);
        Door.To(InstructionBtn, Lesson, OfferLesson);
        foreach (var slot in WorldWarTeams)
            slot.EmptyTip.Click.Set(() => MenuHelper.ShowPlayerResourceChoosePage(PageName, data.WorldWarId));
    }

    protected override void _prepare_()
    {
        data = (MenuHelper.WorldWarInfoDataWrapper)InitialData!;
        // Build runs again on OnCityChanged, so newer city data reaches the panels.
        if (data.Type == WorldWarInfoShowType.Prepare && War is { } war)
            NetHelper.reqCityInfo([war.City1, war.City2]);
    }

    protected override void Follow(Following on)
    {
        // If the war has ended while the page was opening, there is nothing to show.
        if (War == null && data.HistoryData == null)
        {
            // Comes before any subscription, so no handler runs for a page without a war.
            Leave();
            return;
        }

        on.Hear(World.OnWorldWarStarted, OnWorldWarStarted);
        on.Hear(World.OnWorldWarEnded, OnWorldWarEnded);
        on.Hear([World.OnCityChanged, World.OnWorldWarChanged], Build);
        on.Hear([Player.OnTeamInfoChanged, Player.OnTeamRunPathChanged], ShowTeams);
        on.Hear<Const.SubBuildingEnterArgs>(Const.UIEvents.EVENT_WORLD_WAR_UPDATE, sent =>
        {
            sent.enter = true;
            Build();
        });
        on.Every(RefreshSeconds, () =>
        {
            ShowClock();
            FollowForeignWar();
        });
        // A request delayed by OnWorldWarStarted may still be waiting when the page closes. It
        // must not run then.
        on.AtEnd(() => CancelLater(ReqWorldWarStartInfo));
        Build();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_WORLD_WAR_ENTER_BUTTON, EnterBtn);
        this.ShowGuide(Guide.DATA_WORLD_WAR_INSTRUCTION_BUTTON, InstructionBtn);
        // Null if no free slot is visible.
        this.ShowGuide(Guide.DATA_WORLD_WAR_EMTRY_BUTTON, WorldWarTeams.FirstOrDefault(static slot => slot.EmptyTip.Node.ActiveInTree)?.EmptyTip.Node);
    }

    /// <summary>Closes the page. A war that was only simulated for the tutorial is removed as well.</summary>
    protected override void Leave()
    {
        base.Leave();
        if (data.WorldWarId == LocalWorldWarData.SimulatedWar)
            SiegeEntry.ForgetSimulated();
    }

    private static void ShowAwards() => MenuHelper.ShowForceBattleAward(
        [.. WorldWarAwardGroupTable.Instance.filter(static row => row.GroupID == Player.ForceId).Select(static row => row.AwardID).Order()]);

    /// <summary>
    /// Lists the base first and then the towers in the order given. Base health 900 with towers 300
    /// and 0 gives three buildings: 900, 300, 0.
    /// </summary>
    private static IEnumerable<WorldWarSceneBuilding> Buildings(uint side, uint baseHealth, IEnumerable<uint> towers) => towers
        .Select(health => new WorldWarSceneBuilding { Buildingtype = (uint)Kind.Tower, Forcetype = side, Health = health })
        .Prepend(new WorldWarSceneBuilding { Buildingtype = (uint)Kind.Base, Forcetype = side, Health = baseHealth });

    /// <summary>
    /// Redraws the whole page for one of three cases: waiting for the siege, siege under way, or
    /// war over. It can be called at any time after data is set.
    /// </summary>
    private void Build()
    {
        var war = War;
        var history = data.HistoryData?.Warinfo;
        // The page keeps waiting even when the countdown has reached 0, until the siege's figures
        // arrive and change data.Type.
        var isWaiting = war != null && data.Type == WorldWarInfoShowType.Prepare;
        StartTime.Node.Active = StartTip.Node.Active = isWaiting;
        EnterBtn.Node.Active = EndTime.Node.Active = FightTip.Node.Active = war != null && !isWaiting;
        RankBtn.Node.Active = !isWaiting;
        EndTip.Active = war == null;
        // One of the two is enough: no kills and 5 deaths still show the line.
        OwnDeeds.Node.Active = data.HistoryData is { Kill: > 0 } or { Death: > 0 };
        OwnDeeds.Text = Util.Fill("LOC_WORLD_WAR_OWN_DEEDS", data.HistoryData?.Kill ?? 0, data.HistoryData?.Death ?? 0);
        DrawTag.Active = war == null && history?.Scene.Resulttype == (uint)WorldWarResult.Draw;
        WatchBtn.Node.Active = false;
        // Must follow the switching of the buttons above, because the layout depends on which are
        // visible.
        Buttons.Reposition();
        // ShowClock replaces these texts right away, except where it returns early: during the
        // tutorial and after the war.
        StartTime.Text = Util.ConvertToBigTime(war?.StartLeftTime ?? 0);
        EndTime.Text = Util.ConvertToBigTime(war?.EndLeftTime ?? 0);
        ShowClock();
        ShowTeams();
        // The live war can be gone before its closing message arrives. The panels then keep what
        // they showed.
        if (war == null && history == null)
            return;
        // If the player's country is neither side, this is false, so PlayerInfo shows the defender
        // and EnemyInfo the attacker.
        var attacks = (war?.Force1 ?? (int)history!.Scene.Force1) == Player.ForceId;
        var own = Side(attacks);
        var other = Side(!attacks);
        PlayerInfo.Show(own);
        EnemyInfo.Show(other);
        CityInfo.Text = $"{WarNames.City(own.City)}-{WarNames.City(other.City)}";

        // Without a live war there must be a history, which the check above ensures. Fighting
        // needs DeatilInfo, which ReqWorldWarStartInfo stores together with the Begin stage.
        WarSide Side(bool isAttacker)
        {
            if (war == null)
                return WarSide.Ended(history!, isAttacker);
            return isWaiting ? WarSide.Waiting(war, isAttacker) : WarSide.Fighting(war, data.DeatilInfo!, isAttacker);
        }
    }

    /// <summary>Updates the remaining time. Does nothing while the tutorial is running.</summary>
    private void ShowClock()
    {
        if (TutorialSystem.Instance.IsUnderWay || War is not { } war)
            return;
        EndTime.SetClock(war.EndLeftTime);
        // At 0 the waiting text bridges the time until the server delivers the siege's figures.
        if (war.StartLeftTime > 0)
            StartTime.SetClock(war.StartLeftTime);
        else
            StartTime.Text = Util._T("LOC_UI_WORLD_WAR_WAIT_TIP");
    }

    private void ShowTeams()
    {
        TeamInfo.Active = War != null;
        if (War is not { } war)
            return;
        // Keeps the teams whose march leads to this war. Arrival isn't checked, so a team that has
        // arrived stays listed as long as its march data names the war.
        var teams = Enumerable.Range(0, PlayerData.TeamNumber).Where(team => Player.TeamSetting[team] != null
            && Player.getTeamMoveData(team) is { PathData.Path.RunTarget: Shareproto.RunTargetType.RunToWorldWar } march
            && march.TargetWorldWarId == data.WorldWarId).ToList();
        // Adds a single free slot while fewer teams take part than are unlocked. Two teams of
        // three unlocked fill two slots and leave the third as an invitation; with three teams
        // there is none.
        if (teams.Count < Util.GetTeamUnlockNum())
            teams.Add(WorldWarTeamTemplete.NoTeam);
        foreach (var (place, slot) in WorldWarTeams.Index())
        {
            slot.Node.Active = place < teams.Count;
            if (place < teams.Count)
                slot.Show(teams[place], isOpen: war.StartLeftTime <= SecondsOfSending);
        }
    }

    private void OnWorldWarStarted(WorldWarStartToOnline notice)
    {
        if (notice.Worldwarid == data.WorldWarId)
            CallLater(StartDelay, ReqWorldWarStartInfo);
    }

    /// <summary>Asks the server regularly whether other countries have begun a war, because the server only notifies the countries at war.</summary>
    private void FollowForeignWar()
    {
        // Asking stops by itself, because an answer moves the page from Prepare to Begin. The
        // player's own wars are left to OnWorldWarStarted.
        if (data.Type != WorldWarInfoShowType.Prepare || War is not { UID: not 0, StartLeftTime: 0, HasPlayerForce: false } war || Time.RealNow < nextQuestion)
            return;
        // Set before the request, so that a slow or failed one isn't repeated at the next refresh.
        nextQuestion = Time.RealNow + SecondsBetweenQuestions;
        ReqWorldWarStartInfo();
    }

    /// <summary>
    /// Failures are ignored without a message, because a foreign war may not have begun yet;
    /// FollowForeignWar simply asks again later.
    /// </summary>
    private void ReqWorldWarStartInfo() => this.AskWithoutErrorBox(MessageId.ReqWorldWarInfo, new ReqWorldWarInfo { WorldWarId = data.WorldWarId }, (WorldWarInfoAck figures) =>
    {
        // Stage and figures must both be in place before Build runs, because it reads DeatilInfo
        // as soon as the stage is Begin.
        data.Type = WorldWarInfoShowType.Begin;
        data.DeatilInfo = figures;
        World.UpdateWorldWarInfo(figures);
        Build();
    }, static _ => { });

    /// <summary>
    /// Shows the result when the war ends. The result page requests the ranking itself, because the server's message doesn't contain it.
    /// </summary>
    private void OnWorldWarEnded(WorldWarEnd end)
    {
        if (end.WorldWarId != data.WorldWarId)
            return;
        // If no figures ever arrived, an empty message makes the player and team counts 0.
        var last = data.DeatilInfo ?? new WorldWarInfoAck();
        // The closing message brings the health of bases and towers, but the stores come from the
        // live war. They must be read before the stage becomes End, because War is null from then
        // on. If the war is already gone, the list stays empty.
        IEnumerable<WorldWarSceneBuilding> stores = War is { } war ? [.. WarSide.Fighting(war, last, true).Stores(), .. WarSide.Fighting(war, last, false).Stores()] : [];
        var scene = new WorldWarScene
        {
            Worldwarid = end.WorldWarId,
            Force1 = end.Force1,
            Force2 = end.Force2,
            Resulttype = (uint)end.Result,
            Force1Provisions = end.Force1ProvisionsCost,
            Force1Soldiers = end.Force1SoldiersCost,
            Force2Provisions = end.Force2ProvisionsCost,
            Force2Soldiers = end.Force2SoldiersCost,
            Force1Usernum = last.Force1UserNumber,
            Force1Agentnum = last.Force1AgentNumber,
            Force2Usernum = last.Force2UserNumber,
            Force2Agentnum = last.Force2AgentNumber,
            Building = { Buildings(1, end.Force1BaseHealth, end.Force1TowerHealth), Buildings(2, end.Force2BaseHealth, end.Force2TowerHealth), stores },
        };
        data.Type = WorldWarInfoShowType.End;
        data.HistoryData = new SCGetWorldWarDetailLog { Warinfo = new WarInfo { City1 = end.City1, City2 = end.City2, Scene = scene } };
        // Without deeds of the player, both numbers stay 0 and Build hides their line.
        if (WarOutcome.DeedsIn(end) is { } own)
        {
            data.HistoryData.Kill = own.Kill;
            data.HistoryData.Death = own.Death;
        }

        Build();
    }

    /// <summary>
    /// The cases are checked in order. A running guide takes the click and only marks the war as
    /// fake, a simulated war offers the lesson, a player with an arrived team enters at once, and
    /// anyone else must confirm first.
    /// </summary>
    private void OnClickEnter()
    {
        var isLed = this.GuideTakesOver(Guide.EVENT_WORLD_WAR_CLICK_ENTER_BUTTON);
        // Copied so that a later confirmation enters the war that was clicked, even if data has
        // changed meanwhile.
        var id = data.WorldWarId;
        if (isLed)
            World.FakeWorldWar = true;
        else if (id == LocalWorldWarData.SimulatedWar)
            OfferLesson();
        else if (Player.TeamMoveData.Any(static march => march is { IsOut: true, IsArrive: true, PathData.Path.RunTarget: Shareproto.RunTargetType.RunToWorldWar }))
            SiegeEntry.Enter(id);
        else
            MenuHelper.Confirm(Util._T("LOC_UI_WORLD_WAR_COFIRM"), () => SiegeEntry.Enter(id));
    }

    /// <summary>Closes this page and opens the list of past wars. If the page with this list is already open, selects the list's tab there.</summary>
    private void ShowHistory()
    {
        Leave();
        MenuManager.Instance.showPage(Const.Menu.PAGE_WORLD_WAR_LIST, new PastWars(data), static result =>
        {
            if (result != ActionResultType.SUCCESS)
                MenuManager.Instance.ShowPanels.OfType<WorldWarListUI>().FirstOrDefault()?.ShowHistory();
        });
    }

    /// <summary>
    /// Serves both the instruction button and the enter button of a simulated war. Declining closes
    /// the whole page, not just the question.
    /// </summary>
    private void OfferLesson()
    {
        this.TellGuide(Guide.EVENT_WORLD_WAR_CLICK_INSTRUCTION_BUTTON);
        MenuHelper.ShowMessageBoxConfirmPage(Util._T("LOC_UI_WORLDWARUI_OPEN_ASK"), isAgreed =>
        {
            if (!isAgreed)
            {
                Leave();
                return;
            }

            // The callback ignores the result, so the waiting display also goes away if the lesson
            // doesn't open.
            MenuHelper.ShowWaiting();
            MenuManager.Instance.showPage(Lesson, static _ => MenuHelper.HideWaiting());
        });
    }
}
