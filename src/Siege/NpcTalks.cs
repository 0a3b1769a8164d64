using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.SiegeField;

/// <summary>Shows the talks of a mini war one by one. The war stands still until each is over.</summary>
internal sealed class NpcTalks
{
    /// <summary>This talk has no words: it only leads the eye to its block.</summary>
    private const int MoveCameraDialogId = 230001;

    /// <summary>The first mini war, through which a guide leads.</summary>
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

    /// <summary>Nobody has anything to say. Whoever comes back to a war that runs has heard the talk that leads to the lesson.</summary>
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

    /// <summary>The lesson on orders, until the war was won once.</summary>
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
