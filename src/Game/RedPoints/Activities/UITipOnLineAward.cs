using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.RedPoints;

/// <summary>Red dot for the awards that the player gets for staying online. Also decides whether their button is shown.</summary>
public sealed class UITipOnLineAward
{
    public const int ACTIVITY_ID = 15;

    /// <summary>
    /// False if the player can't get any more awards for staying online today: the activity isn't running, or the player has taken all awards.
    /// </summary>
    private bool isRunning = true;
    private bool isReady;

    public bool ActivityValid => isRunning && State != FuncOpenState.HIDE;

    public bool TakeAwardTip => isReady && State == FuncOpenState.OPENED;

    private static FuncOpenState State => Player.FuncOpenData.GetFuncState(FunctionType.ONLINEREWARD);

    /// <summary>Updates the red dot and the button.</summary>
    /// <param name="data">The player's progress in the awards for staying online. If null, the method determines the progress itself.</param>
    public void UpdateTip(OnlineTimeWrapper? data)
    {
        data ??= ActivityHelper.GetOnlineTimeWrapper(ACTIVITY_ID);
        isReady = data.CanTakeAward;
        isRunning &= !data.AllTaken;
        SendEvent();
    }

    public void BeginDay()
    {
        isRunning = true;
        isReady = false;
    }

    public void SendEvent()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_REFRESH_ONLINE_AWARD_TIP, new MenuHelper.BoolArgs(TakeAwardTip));
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_REFRESH_ONLINE_AWARD_BUTTON, new MenuHelper.BoolArgs(ActivityValid));
    }

    /// <summary>Finds out whether the player can still get awards for staying online today, and passes the answer to the callback.</summary>
    public void CheckActivityValid(Action<bool> callback)
    {
        if (!ActivityValid)
        {
            callback(false);
            return;
        }

        NetHelper.send(NetRpc.Create(MessageId.CSActivityRemainTimeArr, null, (NetMessage reply) =>
        {
            if (reply.GetData<SCActivityRemainTimeArr>()?.Idremains.FirstOrDefault(static entry => entry.Id == ACTIVITY_ID) is { } times)
                CheckInTime(Timer.Now, times);
            callback(reply.Error == ErrorCode.NoError && isRunning);
        }));
    }

    /// <summary>Stores whether the activity is running now.</summary>
    /// <param name="today">The current date and time.</param>
    /// <param name="remainTimes">When the activity begins and ends.</param>
    public void CheckInTime(DateTime today, Shareproto.ActivityRemainTime remainTimes)
    {
        if (remainTimes.Remaintimes is [.., var last])
            isRunning = Util.ConvertDateTime(last.Starttime) <= today && today <= Util.ConvertDateTime(last.Endtime);
    }
}
