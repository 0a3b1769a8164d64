/*
 * Lists the banquets that still have guests to win and adds a free place behind them. Follow
 * subscribes to two banquet events and draws the list; ShowBanquets rebuilds the field banquets,
 * and the wrap content calls Fill with an index into it. From a cell the player goes to BanquetUI
 * through Enter, to the preparation page through Prepare, or ends the banquet through End.
 * BanquetPrepareUI calls Enter too, once the server has created a banquet.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// The player's banquets. The player can enter or end a banquet, or prepare a new one. If a letter of invitation is passed as the page's data, the
/// page for preparing a banquet with that letter opens too.
/// </summary>
public sealed class BanquetListUI : PopupPage
{
    public UIBetterWrapContent BanquetWrapContent;
    public UIBetterScrollView BanquetScrollView;

    /// <summary>Parent of the list. If the list is narrower than the page, this node is moved to the right, so that the list is centered.</summary>
    public Node Hall;

    public Node BackButton;

    private List<LocalBanquetData> banquets = [];

    internal static void Enter(ulong uid) => BanquetUI.BehindClouds(() => MenuManager.Instance.showPage(PAGE_BANQUET, uid));

    protected override void _init_()
    {
        LeaveBy(BackButton);
        BanquetWrapContent.onUpdateItem = Fill;
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnBanquetChanged, () => ShowBanquets(fromStart: false));
        on.Hear(BanquetUI.Finished, () => ShowBanquets(fromStart: true));
        ShowBanquets(fromStart: true);
    }

    protected override void _showEnd()
    {
        // With no banquets, index 0 is the free place, so the guides get null instead of the
        // buttons of a hidden banquet.
        var first = BanquetWrapContent.Items.FirstOrDefault(static item => item.actualIndex == 0)?.trans.Get<BanquetListBanquet>();
        var enterButton = banquets.Count > 0 ? first?.EnterButton.Node : null;
        this.ShowGuide(EVENT_ENTER_BANQUENT_BTN_DATA, enterButton);
        this.ShowGuide(EVENT_END_BANQUENT_BTN_DATA, enterButton == null ? null : first!.EndButton.Node);
        this.ShowGuide(CHAPTER_BANQUET_UI_PANEL, enterButton);
        this.TellGuide(EVENT_CITY_BANQUET_SHOW_END);
        this.TellGuide(CHAPTER_BANQUET_MAIN_UI);
        if (InitialData is MenuHelper.IntArgs letter)
            Prepare(letter);
    }

    protected override void _submit_()
    {
        UIUpdateTips.Instance.uiTipsBanquet.AlreadyShowBanquetPanel = true;
        MenuManager.Instance.sendEvent(Const.UIEvents.TIPS_MINIUI_EVENT);
        this.TellGuide(EVENT_BANQUET_LIST_HIDE_PAGE);
    }

    private static bool IsForRank(LocalBanquetData banquet) => BanquetBanquetTable.Instance.findById(banquet.BanquetId) is { IsTitleRank: true };

    private void ShowBanquets(bool fromStart)
    {
        banquets = Player.GetBanquetList().FindAll(static banquet => BanquetUI.Seated(banquet) > 0);
        // ShowBanquets runs again after each banquet event; Add ignores a uid that is already
        // stored, so the repetition does no harm.
        foreach (var banquet in banquets.Where(IsForRank))
            BanquetMemory.Listed.Add(banquet.Uid);
        // The index banquets.Count finds no banquet in Fill and becomes the free place. With 2
        // banquets, cells 300 wide and a view of 1000, 1000 - 900 = 100 is free and Hall moves by
        // 50. With 3 banquets the rest is -200, which Math.Max turns into 0.
        var entries = banquets.Count + 1;
        var free = BanquetScrollView.Panel.FinalClip.Width - BanquetWrapContent.CellWidth * entries;
        Hall.LocalPosition = Vector3.UnitX * Math.Max(0, free) / 2;
        BanquetWrapContent.Show(entries, fromStart);
    }

    private void Fill(UIBetterWrapContent.WrapItem item)
    {
        var entry = item.trans.Get<BanquetListBanquet>()!;
        entry.Show(banquets.ElementAtOrDefault(item.actualIndex));
        entry.BanquetTime.Finished.Set(() => NetHelper.reqBanquetInfo());
        entry.HostButton.Click.Set(() => Prepare(null));
        entry.EndButton.Click.Set(() => End(entry.BanquetUid));
        entry.EnterButton.Click.Set(() =>
        {
            Guiding.Tell(BanquetUI.GuidePage, EVENT_ENTER_BANQUENT_BTN_EVENT);
            // Hides the mark at once; the uid itself is stored in BanquetMemory.Entered when
            // BanquetUI prepares its page.
            entry.Tips.Active = false;
            Enter(entry.BanquetUid);
        });
    }

    /// <summary>
    /// Banquets for a rank don't count towards the limit: if it is 2, one normal banquet and two
    /// for a rank still allow a new one, but two normal ones don't. The letter is null if the
    /// player clicked the free place.
    /// </summary>
    private void Prepare(MenuHelper.IntArgs? letter)
    {
        var most = PlayerCommonDataTable.Instance.row(0).MaxBanquet;
        if (banquets.Count(static banquet => !IsForRank(banquet)) < most)
            MenuManager.Instance.showPage(PAGE_BANQUET_PREPARE, letter);
        else
            Tip.Say("LOC_BANQUET_FULL", most);
    }

    private void End(ulong uid)
    {
        Guiding.Tell(BanquetUI.GuidePage, EVENT_END_BANQUENT_BTN_EVENT);
        MenuHelper.Confirm(Util._T("LOC_BANQUET_END_ASK"), () => this.Ask(MessageId.ReqDeleteBanquet, new ReqDeleteBanquet { Uid = uid }));
    }
}
