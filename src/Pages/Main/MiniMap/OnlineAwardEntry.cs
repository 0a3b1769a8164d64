using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Protocol;

namespace Hufu.Pages.Main;

/// <summary>
/// Counts down to the next award for time spent in the game, also while the menu is folded. The button shakes when the award is ready.
/// </summary>
public sealed class OnlineAwardEntry : PagePart
{
    private const uint Seconds = USER_ATTR.SVR_DAY_ONLINE_TIME_TIME;
    private const uint Taken = USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_ONLINE_TIME;

    public Label OnLineAwardTime;

    private int shownWait = -1;
    private double countedUntil;

    public OnlineTimeWrapper OnlineTimeData
    {
        get;
        private set
        {
            field = value;
            countedUntil = Time.RealNow;
        }
    } = new();

    public MainButton OnLineAwardButton => OnLineAwardTime.Node.GetInParents<MainButton>()!;

    private static UITipOnLineAward Model => UIUpdateTips.Instance.uiTipOnLineAweard;

    private static OnlineTimeWrapper Fresh => ActivityHelper.GetOnlineTimeWrapper(UITipOnLineAward.ACTIVITY_ID);

    public static void ReqOnlineAttr() => NetHelper.reqGetUserAttr([Taken, Seconds]);

    public void UpdateTip() => Model.UpdateTip(OnlineTimeData.NextStage != 0 ? OnlineTimeData : null);

    protected override void Follow(Following on)
    {
        on.Hear(Player.PlayerAttributeData.OnGetAttribute, OnGetAttribute);
        on.Hear(Player.PlayerAttributeData.OnAttributeChanged, OnAttributeChanged);
        on.Hear<MenuHelper.BoolArgs>(Const.UIEvents.EVENT_REFRESH_ONLINE_AWARD_TIP, OnRefreshOnlineAwardTip);
        on.Hear<MenuHelper.BoolArgs>(Const.UIEvents.EVENT_REFRESH_ONLINE_AWARD_BUTTON, isValid => ShowButton(isValid.Value));
    }

    protected override void Refresh() => Model.CheckActivityValid(isValid =>
    {
        if (IsDestroyed)
            return;
        ShowButton(isValid);
        if (isValid)
            ReqOnlineAttr();
        else
            SetOnlineAwardState(0);
    });

    /// <summary>
    /// Updates the countdown to the next award. This method isn't called while the player is in the camp. So it subtracts all the time since its last
    /// call, not just the duration of one frame.
    /// </summary>
    protected override void OnUpdate()
    {
        var passed = Time.RealNow - countedUntil;
        countedUntil = Time.RealNow;
        if (!OnlineTimeData.NeedUpdateTime)
            return;
        OnlineTimeData.RemainTime -= (float)passed;
        if (OnlineTimeData.RemainTime <= 0)
        {
            OnlineTimeData.NeedUpdateTime = false;
            OnlineTimeData.CanTakeAward = true;
            Model.UpdateTip(OnlineTimeData);
        }

        SetOnlineAwardState(OnlineTimeData.NeedUpdateTime && !OnLineAwardButton.Lock.Active ? (int)OnlineTimeData.RemainTime : 0);
    }

    private void OnAttributeChanged(List<uint> keys)
    {
        if (!ActivityHelper.IsNewDay(keys))
            return;
        Model.BeginDay();
        Refresh();
    }

    private void OnGetAttribute(List<uint> keys)
    {
        if (!keys.Contains(Seconds) || !keys.Contains(Taken))
            return;
        Model.CheckActivityValid(isValid =>
        {
            if (!isValid || IsDestroyed)
                return;
            Model.UpdateTip(OnlineTimeData = Fresh);
            SetOnlineAwardState(0);
        });
    }

    /// <summary>
    /// Shows a red dot on the button if an award is ready. Otherwise, hides the dot and sets the countdown to the remaining time that the server sent
    /// last. If the countdown already shows less time than that, it isn't changed, because the server's data is older.
    /// </summary>
    private void OnRefreshOnlineAwardTip(MenuHelper.BoolArgs isReady)
    {
        OnLineAwardButton.HasNews = isReady.Value;
        if (!isReady.Value && Fresh is var fresh && fresh.CurStage >= OnlineTimeData.CurStage && fresh.RemainTime <= OnlineTimeData.RemainTime)
            OnlineTimeData = fresh;
    }

    private void ShowButton(bool isValid)
    {
        OnLineAwardButton.Node.Active = isValid && Door.Exists(Const.Menu.PAGE_ONLINE_AWARD_UI);
        OnlineTimeData.NeedUpdateTime &= isValid;
    }

    private void SetOnlineAwardState(int waitTime)
    {
        if (waitTime == shownWait)
            return;
        shownWait = waitTime;
        OnLineAwardButton.Shakes = OnLineAwardButton.Shine!.Active = waitTime < 1;
        if (waitTime < 1)
            OnLineAwardTime.Text = "";
        else
            OnLineAwardTime.SetClock(waitTime);
    }
}
