using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Adventures;

/// <summary>
/// Wins rounds of the gauntlet without a battle, one per second, until no more are possible or the player leaves. Then shows the sum of all awards.
/// </summary>
public sealed class CycleBattleSweep : PopupPage
{
    private const float SecondsPerRound = 1;

    public Button CloseBtn;
    public ScrollView RoundScrollView;
    public UIBetterWrapContent RoundWrapContent;

    private readonly List<(int Round, Award Award)> swept = [];
    private int askedRound;

    protected override void _init_()
    {
        LeaveBy(CloseBtn.Node);
        RoundWrapContent.onUpdateItem = cell => cell.trans.Get<CycleBattleSweepItem>()!.InitData(swept[cell.actualIndex].Round, swept[cell.actualIndex].Award);
    }

    protected override void _prepare_()
    {
        swept.Clear();
        RoundWrapContent.Show(0);
    }

    /// <summary>
    /// Starts a series of automatic victories in the gauntlet. The series begins with the player's current round. Called when the page opens, and
    /// again after a reconnect.
    /// </summary>
    protected override void Follow(Following on)
    {
        on.Hear<Const.GiveAwardArgs>(Const.UIEvents.EVENT_ON_RECIVE_GIVE_AWARD, static offer => offer.isOpen = false);
        on.Handle(MessageId.CSCycleClearReq, OnScCycleClearAck);
        on.AtEnd(() => CancelLater(ReqCycleClear));
        ReqCycleClear();
    }

    protected override void Leave() => MenuManager.Instance.hidePage(PageName, _ =>
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CLOSE_CYCLEBATTLESWEEP);
        ShowSweepAward();
    });

    private void ReqCycleClear()
    {
        askedRound = CycleRounds.State.CurrentRound;
        if (CycleRounds.CanSweep)
            NetHelper.reqCSCycleClearReq();
        else
            Tip.Say("LOC_UI_CYCLEBATTLESWEEP_MOP_UP_FINISHED");
    }

    private void OnScCycleClearAck(NetMessage message)
    {
        if (Util.BodyOf<SCCycleClearAck>(message) is not { } reply)
            return;
        swept.Add((askedRound, reply.Award ?? new Award()));
        RoundWrapContent.Show(swept.Count, fromStart: false);
        if (swept.Count * RoundWrapContent.Cell.Y > RoundScrollView.Panel.ClipSize.Y)
            RoundScrollView.SetDragAmount(0, 1, updateScrollbars: true);
        CallLater(SecondsPerRound, ReqCycleClear);
    }

    private void ShowSweepAward()
    {
        var sums = swept.SelectMany(static round => round.Award.Items).GroupBy(static item => (item.Type, item.Id))
            .Select(static same => new AwardItem { Type = same.Key.Type, Id = same.Key.Id, Num = (uint)same.Sum(static item => item.Num) });
        if (swept.Count > 0)
            AwardLine.Show(new AwardInfo { mAwardInfo = new Award { Items = { sums } } });
    }
}
