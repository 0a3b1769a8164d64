using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.RedPoints;

/// <summary>Whether awards are given for staying in the game, and whether one is ready.</summary>
public sealed class UITipOnLineAward
{
    public const int ACTIVITY_ID = 15;

    /// <summary>Once it is over, it stays so until the next day or game entry.</summary>
    private bool isRunning = true;
    private bool isReady;

    public bool ActivityValid => isRunning && State != FuncOpenState.HIDE;

    public bool TakeAwardTip => isReady && State == FuncOpenState.OPENED;

    private static FuncOpenState State => Player.FuncOpenData.GetFuncState(FunctionType.ONLINEREWARD);

    /// <param name="data">Without it the attributes are read.</param>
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

    /// <summary>Asks the server for the times of the activity, unless it is known to be over.</summary>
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

    /// <summary>The last of the times decides.</summary>
    public void CheckInTime(DateTime today, Shareproto.ActivityRemainTime remainTimes)
    {
        if (remainTimes.Remaintimes is [.., var last])
            isRunning = Util.ConvertDateTime(last.Starttime) <= today && today <= Util.ConvertDateTime(last.Endtime);
    }
}
