using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Pages.Battle;

/// <summary>
/// Sends the result of the battle to the server, waits for the reply, and opens the result page. After a victory, it also waits for the award.
/// </summary>
/// <remarks> While this object exists, the game restores a lost connection without leaving the battlefield. The result is then sent again if the
/// server hasn't replied to it. </remarks>
internal sealed class BattleReport
{
    private readonly BattlePlan plan;
    private readonly NetRestoreHandler restoreHandler = new("Battle");
    private readonly Following waits = new();

    /// <summary>The battle's result while the server hasn't confirmed it yet; otherwise null.</summary>
    private BattleRecords? open;

    private Award? award;
    private bool isWin;
    private bool hasReply;
    private bool hasAward;

    public BattleReport(BattlePlan plan)
    {
        this.plan = plan;
        restoreHandler.RestoreRequested += OnRestoreRequest;
        NetManager.Instance.addRestoreHandler(restoreHandler);
        NetRestoreManager.KeepsLevel = true;
    }

    public void Send(BattleRecords report, bool result)
    {
        open = report;
        isWin = result;
        if (plan.BattleId < 0)
        {
            ShowResult();
            return;
        }

        MenuHelper.ShowWaiting(autoClose: false);
        if (NetManager.Instance is { Restoring: false } && NetManager.Instance.GetConnection(Const.Server.OnlineServer) is { IsConnected: true })
            ReqBattleEnd();
    }

    public void Release()
    {
        waits.End();
        NetManager.Instance.removeRestoreHandler(restoreHandler);
        NetRestoreManager.KeepsLevel = false;
    }

    private void OnRestoreRequest(NetRestoreHandler handler)
    {
        if (open == null)
            handler.MarkAsDone();
        else
            ReqBattleEnd();
    }

    private void ReqBattleEnd()
    {
        hasReply = false;
        waits.End();
        waits.Hear<ErrorCode>(Player.OnBattleEnd, OnBattleEndAck);
        if (isWin)
            waits.Handle(MessageId.GiveAward, OnBattleEndGiveAward);
        open!.Send();
    }

    /// <summary>
    /// Handles the server's reply to the result of the battle. If the reply is an error, a victory becomes a defeat. But if the award has already
    /// arrived, the victory stays, because the award shows that the server has accepted it.
    /// </summary>
    private void OnBattleEndAck(ErrorCode error)
    {
        hasReply = true;
        isWin &= error == ErrorCode.NoError || hasAward;
        checkBattleEnd();
    }

    private void OnBattleEndGiveAward(NetMessage message)
    {
        hasAward = true;
        if (Util.BodyOf<GiveAward>(message) is { } given && plan.BattleType != ServerBattleType.BATTLE_TYPE_OF_LIMITBATTLE)
            award = given.Award;
        checkBattleEnd();
    }

    private void checkBattleEnd()
    {
        if (!hasReply || (isWin && !hasAward))
            return;
        waits.End();
        restoreHandler.MarkAsDone();
        MenuHelper.HideWaiting();
        ShowResult();
    }

    private void ShowResult()
    {
        open = null;
        Player.TutorialIdOfBattle = 0;
        MenuManager.Instance.showPage(Const.Menu.PAGE_BATTLE_RESULT_INFO, new MenuHelper.BattleResultDataWrapper(isWin, plan.IsArena, award));
    }
}
