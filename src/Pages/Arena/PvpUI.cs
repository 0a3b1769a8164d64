/*
 * Runs the arena page as a cycle of requests and redraws. Follow subscribes to changes in the
 * player's data, asks the server for the counters and the arena info, and draws what is already
 * known. RefreshData then redraws the labels, buttons and defenders from Player when that data
 * changes. The panels for records, ranks and activity belong to the page, and going back closes
 * them before the page itself. Two flags remember which replies are still outstanding, so that
 * _submit_ can hide the waiting indicator if the page closes first.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Arena;

/// <summary>The arena: the player's rank and defenders, the opponents they can attack, and buttons for records, awards and the shop.</summary>
public sealed class PvpUI : PopupPage
{
    private const int DailyAttempts = 5;

    /// <summary>
    /// Follow requests these attributes, and RefreshData passes the same list to the tips. A
    /// counter that the page starts to depend on must be added here to be requested with the
    /// others.
    /// </summary>
    private static readonly List<uint> counters =
    [
        USER_ATTR.SVR_DAY_ARENA_SCORE_KEY, USER_ATTR.SVR_DAY_ARENA_TIMES_KEY, USER_ATTR.SVR_FOREVER_ARENA_TOP_RANK_KEY,
        USER_ATTR.SVR_FOREVER_ARENA_TOP_RANK_TIME_KEY, USER_ATTR.SVR_FOREVER_ARENA_PVP_MEDAL,
    ];

    public Button CloseBtn;
    public Button AddRefreshBtn;
    public Button ActiveBtn;
    public Button ActiveBtnAward;
    public Button ShopBtn;
    public Button RankBtn;
    public Button RankRewardBtn;
    public Button RecordBtn;
    public Button FormationBtn;
    public PvpRecordUI RecordPanel;
    public PvpRankUI RankPanel;
    public PvpActiveUI ActivePanel;
    public Label MainPlayerName;
    public Label MainPlayerLevel;
    public Label MainPlayerRank;
    public Label MainPlayerPower;
    public Image PlayerIcon;
    public Label BattleTimes;

    /// <summary>Shown while the player has attempts left.</summary>
    public Node Tip;
    public Label ActiveValueTip;
    public ProgressBar ActiveSlider;
    public OpponentRow Opponents;
    public Node PvpTeamRoot;
    public CommonHeroEntry[] Defenders;

    /// <summary>
    /// Set by _restore and kept until the next arena info arrives. Null while no reconnect is
    /// waiting for this page.
    /// </summary>
    private ActionResult? mRestoreCallback;
    /// <summary>
    /// True from the request in Follow until OnPvpInfoChanged runs.
    /// </summary>
    private bool isAwaitingInfo;
    /// <summary>
    /// True from the click on the shop button until OnShopChanged runs.
    /// </summary>
    private bool isOpeningShop;

    /// <summary>
    /// The highest number of remaining attempts at which more can be bought. With a value of 1,
    /// buying is offered at 1 or 0 attempts left; without a table row the limit is 0.
    /// </summary>
    private static int MinPvpTimes => ParameterCustom.findByKey(ParameterAttrBuyTable.Instance, (int)USER_ATTR.SVR_DAY_ARENA_TIMES_KEY)?.MinBuyNum ?? 0;

    /// <summary>Whether the player's rank earns an award. Lower ranks are shown as unranked.</summary>
    internal static bool IsRanked => Player.PvpRank != 0 && PvpRankAwardTable.Instance.find(static band => Player.PvpRank < band.Rank[1]) != null;

    internal static void BuyAttempts() =>
        MenuManager.Instance.showPage(PAGE_BUY_USER_ATTR, new Const.BuyAttrData((int)USER_ATTR.SVR_DAY_ARENA_TIMES_KEY, null!));

    public override bool tryBack()
    {
        // While a panel is open, going back only closes it, and true reports the action as
        // handled. The base method gets its turn when no panel is open.
        if (!RecordPanel.Node.Active && !RankPanel.Node.Active && !ActivePanel.Node.Active)
            return base.tryBack();
        CloseAllPanel();
        return true;
    }

    protected override void _init_()
    {
        LeaveBy(CloseBtn.Node);
        AddRefreshBtn.Click.Set(OnAddBattleTime);
        ActiveBtn.Click.Set(OnOpenActiveReward);
        ActiveBtnAward.Click.Set(OnOpenActiveReward);
        RankRewardBtn.Click.Set(RankPanel.InitPanel);
        RecordBtn.Click.Set(() => this.Ask<SCGetArenaRecordAck>(MessageId.CSGetArenaRecord, null, OnGetArenaRecordAck));
        Door.To(ShopBtn, PAGE_SHOP_PANEL_UI, OnOpenShop);
        Door.Lead(RankBtn, PAGE_RANKPANEL, RankType.RANK_PVP);
        foreach (var way in Defenders.Append<Component>(FormationBtn))
            Events.Of(way).Click.Set(static () => MenuHelper.ShowPvpFormationSettings(0, EnterBattleType.PvpDefense));
    }

    protected override void _prepare_()
    {
        AudioManager.Instance.EnterAudioBus(AudioBus.PVP);
        CloseAllPanel();
    }

    protected override void Follow(Following on)
    {
        var attributes = Player.PlayerAttributeData;
        on.Hear([attributes.OnAttributeChanged, attributes.OnGetAttribute, Player.OnPvpFormationSettingChanged], RefreshData);
        on.Hear(Player.OnPvpInfoChanged, OnPvpInfoChanged);
        on.Hear(Player.OnShopChanged, OnShopChanged);
        on.Handle(MessageId.CSUpdateArenaInfo, OnUpdateArenaInfoAck);
        // The reply to the purchase isn't read here. The handler asks for the attempts counter
        // again, so the number shown comes from the server.
        on.Hear(MessageId.CSBuyUserAttr, _ => NetHelper.reqGetUserAttr(USER_ATTR.SVR_DAY_ARENA_TIMES_KEY));
        // KeepsLevel is static and outlives this page, so each time it is set it needs the
        // matching reset in AtEnd. Without that it would stay on for whatever page comes next.
        NetRestoreManager.KeepsLevel = true;
        on.AtEnd(static () => NetRestoreManager.KeepsLevel = false);

        // Both flags are set before any request goes out. If isAwaitingInfo were set later, a
        // prompt reply could clear it too early, and _submit_ would hide the indicator a second
        // time.
        isAwaitingInfo = true;
        isOpeningShop = false;
        NetHelper.reqGetUserAttr([.. counters]);
        NetHelper.reqGetActiveAttr();
        MenuHelper.ShowWaiting();
        Player.RefreshPvpInfo();
        MainPlayerName.Text = Player.PlayerName;
        PlayerIcon.Texture = ResourceManager.getPlayerIcon(Player.PlayerIcon);
        // Draws the data that Player holds now, so that the page isn't blank during the wait.
        // OnPvpInfoChanged draws it again when the info arrives.
        RefreshData();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.EVENT_PLAYER_INFO_SCROLL_ROOT_DATA, Opponents.EnemyRoot);
        this.ShowGuide(Guide.EVENT_REFRESH_BTN_ROOT_DATA, Opponents.RefreshBtn);
        this.ShowGuide(Guide.EVENT_PVP_TEAM_ROOT_DATA, PvpTeamRoot);
        if (!UIUpdateTips.Instance.UITipsFunction.Contains(FunctionType.ARENARANK))
            return;

        // Show the introduction to the arena. When it ends, the "new" mark disappears from the arena's button. If there is no introduction, remove
        // the mark at once.
        if (Door.Exists("TutorialPVP"))
            MenuManager.Instance.showPage("TutorialPVP");
        else
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CLOSE_PVP_NEW_PALYER_GUIDE);
    }

    protected override void _submit_()
    {
        AudioManager.Instance.LeaveAudioBus(AudioBus.PVP);
        if (isAwaitingInfo || isOpeningShop)
            MenuHelper.HideWaiting();
    }

    /// <summary>After a reconnect, the page waits for new data from the server. Then the page calls <paramref name="ended"/>.</summary>
    protected override void _restore(ActionResult ended) => mRestoreCallback = ended;

    private static void OnAddBattleTime()
    {
        // This is the reverse of the condition that shows AddRefreshBtn in RefreshData. Change the
        // two together, or a visible button will only produce the message.
        if (Player.PvpTime > MinPvpTimes)
            MenuHelper.ShowChatTooFastIndicator(Util._T("LOC_ERROR_CODE_HaveTimes"));
        else
            BuyAttempts();
    }

    private void RefreshData()
    {
        UIUpdateTips.Instance.uiTipsPvp.PvpTipsUpdate(counters);
        // Copies the best rank and its time from the attributes to Player, where PvpRankUI reads
        // them. The rank panel therefore depends on this method having run before it opens.
        Player.PvpHighestRank = (int)Player.PlayerAttributeData.GetUserAttrValue(USER_ATTR.SVR_FOREVER_ARENA_TOP_RANK_KEY);
        Player.PvpHighestRankTime = (int)Player.PlayerAttributeData.GetUserAttrValue(USER_ATTR.SVR_FOREVER_ARENA_TOP_RANK_TIME_KEY);

        MainPlayerRank.Text = Wording.Value(Util._T("LOC_UI_PVP_RANK_NAME"), IsRanked ? Player.PvpRank : Util._T("LOC_UI_RANK_LIST_NOTRANKLIST"));
        MainPlayerPower.Text = Wording.Value(Util._T("LOC_UI_RANK_LIST_POWER"), Util.GetPlayerPower());
        MainPlayerLevel.Text = $"{Player.PlayerLevel}";
        BattleTimes.Text = Util.Fill("LOC_UI_PVP_BATTLE_TIME", Player.PvpTime, DailyAttempts);
        Tip.Active = Player.PvpTime > 0;
        AddRefreshBtn.Node.Active = Player.PvpTime <= MinPvpTimes;

        var next = Player.GetNextActiveStage();
        ActiveValueTip.Text = Util.Fill("LOC_UI_PVP_ACTIVE_AWARD_1", Player.PvpActive, next);
        // With 30 points and a next stage of 120 the bar stands at 0.25. Points beyond the stage
        // are held at 1, and a stage of 0 gives an empty bar instead of a division by zero.
        ActiveSlider.Value = next == 0 ? 0 : Math.Min(1, (float)Player.PvpActive / next);
        // Exactly one of the two buttons is active: ActiveBtnAward while an award can be claimed,
        // otherwise ActiveBtn. Both lead to OnOpenActiveReward, which checks the state again.
        ActiveBtn.Node.Active = !(ActiveBtnAward.Node.Active = Player.IsPvpActiveAward());
        // The number of slots comes from Defenders, so the formation setting must have at least
        // that many columns in its Defence row.
        for (var column = 0; column < Defenders.Length; column++)
            Defenders[column].InitHero(Player.PvpFormationSetting[PvpEmbattleUI.Defence, column]);
    }

    private void CloseAllPanel() => RecordPanel.Node.Active = RankPanel.Node.Active = ActivePanel.Node.Active = false;

    private void OnPvpInfoChanged()
    {
        isAwaitingInfo = false;
        MenuHelper.HideWaiting();
        RefreshData();
        // The callback is taken out of the field before it is called. It therefore runs once for
        // each reconnect, and a new one stored during the call isn't wiped out.
        var restored = mRestoreCallback;
        mRestoreCallback = null;
        restored?.Invoke(ActionResultType.SUCCESS);
    }

    private void OnUpdateArenaInfoAck(NetMessage message)
    {
        if (Util.BodyOf<CSUpdateArenaInfo>(message) is not { } team)
            return;
        // Must come before RefreshData, which reads the defenders from Player and not from the
        // message.
        Player.TakePvpEcho(team);
        RefreshData();
    }

    private void OnOpenActiveReward()
    {
        // Without an award to claim, the click opens the activity panel. Otherwise it sends the
        // claim directly and no panel opens.
        if (!Player.IsPvpActiveAward())
        {
            ActivePanel.InitPanel();
            return;
        }

        // The claim names its stage by score, the same value that RefreshData uses as the goal of
        // the slider. The new activity and medal values aren't worked out here but requested
        // again.
        this.Ask(MessageId.CSGetArenaAward, new CSGetArenaAward { Score = (uint)Player.GetNextActiveStage() }, static () =>
        {
            NetHelper.reqGetActiveAttr();
            NetHelper.reqGetUserAttr(USER_ATTR.SVR_FOREVER_ARENA_PVP_MEDAL);
        });
    }

    private void OnGetArenaRecordAck(SCGetArenaRecordAck reply)
    {
        // A missing wrapper counts as a failed request, and the panel stays closed. A wrapper with
        // an empty list still opens the panel, which then shows NoRecords.
        if (reply.Record == null)
            MenuHelper.ShowChatTooFastIndicator(Util._T("LOC_UI_PVP_GET_RECORD_FAIL"));
        else
            RecordPanel.InitPanel(reply.Record.Record);
    }

    private void OnOpenShop()
    {
        // OnShopChanged opens the shop only while this flag is up, so the flag has to be set
        // before the request is sent.
        isOpeningShop = true;
        MenuHelper.ShowWaiting();
        NetHelper.reqShopItem(Const.Shops.SHOP_PVP);
    }

    private void OnShopChanged()
    {
        // Ignores shop changes that the button on this page didn't cause. Since the flag is
        // cleared below, a second change after the same click opens nothing.
        if (!isOpeningShop)
            return;
        isOpeningShop = false;
        MenuHelper.HideWaiting();
        MenuHelper.ShowShopRechargePanel(ShopShowUIType.Pvp);
    }
}
