using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Pages.Activities;

/// <summary>The daily awards for time spent in the game, with a countdown to the next award.</summary>
public sealed class OnlineAwardUI : OfferPage
{
    public Sprite[] Chests;
    public Label[] Minutes;
    public ProgressBar Progress;
    public AwardThings Award;
    public Node Wait;
    public Label WaitTime;
    public Button TakeButton;

    private OnlineTimeWrapper state = new();
    private int shownWait;

    private static OnlineTimeWrapper Fresh => ActivityHelper.GetOnlineTimeWrapper(UITipOnLineAward.ACTIVITY_ID);

    protected override void _init_()
    {
        base._init_();
        TakeButton.Click.Set(Take);
    }

    protected override void _prepare_() => Show(InitialData as OnlineTimeWrapper ?? Fresh);

    protected override void Follow(Following on)
    {
        // Close the page when a new day begins, because the player then starts again with the first award.
        on.Hear(Attributes.OnAttributeChanged, keys =>
        {
            if (ActivityHelper.IsNewDay(keys))
                Leave();
        });
        on.Hear(Attributes.OnGetAttribute, keys =>
        {
            if (TakeButton.Disabled && keys.Contains(USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_ONLINE_TIME))
                GoOn();
        });
    }

    /// <summary>Closes the page after a lost connection, because its data may be outdated.</summary>
    protected override void _restore(ActionResult ended)
    {
        base._restore(ended);
        Leave();
    }

    protected override void OnUpdate()
    {
        if ((int)state.RemainTime != shownWait || state.CanTakeAward != TakeButton.Node.Active)
            ShowWait();
    }

    private void Show(OnlineTimeWrapper shown)
    {
        state = shown;
        TakeButton.Disabled = false;
        var stages = ActivityStage.Of(UITipOnLineAward.ACTIVITY_ID) ?? [];
        foreach (var (label, stage) in Minutes.Zip(stages))
            label.Text = Util.ConvertSecondToString(stage.Need);
        Progress.Value = (float)state.CurStage / (Chests.Length - 1);
        Award.Show(state.CurAwardId);
        ShowWait();
    }

    private void ShowWait()
    {
        shownWait = (int)state.RemainTime;
        TakeButton.Node.Active = state.CanTakeAward;
        Wait.Active = !state.CanTakeAward;
        WaitTime.SetClock(shownWait);
        for (var stage = 0; stage < Chests.Length; stage++)
            Chests[stage].SpriteName = BoxLook.Of(stage == state.CurStage && state.CanTakeAward, stage < state.CurStage);
    }

    private void Take() => MenuManager.Instance.Ask(
        MessageId.CSGetActivityAwardReq, new CSGetActivityAwardReq { Id = UITipOnLineAward.ACTIVITY_ID, Index = (uint)state.CurStage }, AskForNext, _ => AskForNext());

    /// <summary>Asks the server when the next award is ready. The reply also updates the award's button on the main screen.</summary>
    private void AskForNext()
    {
        TakeButton.Disabled = true;
        NetHelper.reqGetUserAttr(USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_ONLINE_TIME, USER_ATTR.SVR_DAY_ONLINE_TIME_TIME);
    }

    /// <summary>Shows the next award if it is ready too, otherwise closes the page.</summary>
    private void GoOn()
    {
        if (Fresh is { CanTakeAward: true } next)
            Show(next);
        else
            Leave();
    }
}
