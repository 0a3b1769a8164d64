using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.SiegeField;

/// <summary>Shows the dialogs of a mini war, one after the other. The war is paused while a dialog is open.</summary>
internal sealed class NpcTalks
{
    /// <summary>
    /// Special dialog id for which no dialog is shown. The server can send this id to only move the camera to a certain part of the map.
    /// </summary>
    private const int MoveCameraDialogId = 230001;

    /// <summary>Id of the first mini war, in which the tutorial explains how to give orders.</summary>
    private const int GuidedCopy = 1001;

    private bool isOnDialog;
    private bool isTaught;
    private int leftTime;

    public void BeginNext(WorldWarSceneController field)
    {
        if (isOnDialog || Menus.isPageShowed(PAGE_DIALOG))
            return;
        var talk = War.NpcDialogs[0];
        War.NpcDialogs.RemoveAt(0);
        isOnDialog = true;
        field.CloseOrders();
        if (Map.GetBlockById(talk.BlockId) == null)
        {
            Show(talk.DialogId);
            return;
        }

        field.SelectBlock(talk.BlockId, () =>
        {
            field.RefreshSelectBlockState();
            Show(talk.DialogId);
        });
    }

    /// <summary>
    /// Starts the lesson about giving orders when the player comes back to the first mini war. On the player's first visit to this war, the lesson
    /// starts after the first dialog instead.
    /// </summary>
    /// <remarks>Call this method after each status update, unless a dialog is waiting. The lesson doesn't start while the war is paused. The war
    /// counts as paused if its remaining time hasn't decreased since the previous call.</remarks>
    public void GoOn()
    {
        var isRunning = War.LeftTime < leftTime;
        leftTime = War.LeftTime;
        if (isRunning && !isTaught && !isOnDialog && !Menus.IsTaken(PAGE_DIALOG))
            Teach();
    }

    private void KeepRunning()
    {
        var request = new NetMsg.CSMiniWorldWarKeepRun { WorldWarId = War.WorldWarId };
        NetManager.Instance.send(Const.Server.BattleServer, NetRpc.Create(MessageId.CSMiniWorldWarKeepRun, request, static (NetMessage _) => { }));
        Teach();
    }

    /// <summary>Starts the lesson about giving orders to troops if this is the first mini war and the player hasn't won it yet.</summary>
    private void Teach()
    {
        isTaught = true;
        if (War.CopyId != GuidedCopy)
            return;
        UIUpdateTips.Instance.uiTipsBio.IsMiniWorldWarChapterFinish(1, 1, static isDue =>
        {
            if (isDue && !War.IsEnd)
                Door.Open("TutorialMiniWorldWarBattle");
        });
    }

    private void Show(int dialog)
    {
        if (War.IsEnd)
            return;
        if (dialog is > 0 and not MoveCameraDialogId)
        {
            Menus.showPageInTurn(PAGE_DIALOG, new MenuHelper.DialogDataWrapper { Id = dialog, CallBack = KeepRunning }, _ => isOnDialog = false);
            return;
        }

        isOnDialog = false;
        KeepRunning();
    }
}
