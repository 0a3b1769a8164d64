using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Shareproto;
using static Hufu.Game.RedPoints.ActivityHelper;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Activities;

/// <summary>Shows the daily tasks, the points they have earned, and the chests that the points open.</summary>
public sealed class HuoYueDailyUI : MenuPanel
{
    /// <summary>
    /// How much of the progress bar is filled when the player has 100 points. 0 is an empty bar, and 1 is a full bar. <see cref="SECOND_GEARS"/> is
    /// how much is filled when the player has just enough points for the last chest.
    /// </summary>
    private const float FIRST_GEARS = 0.712f;
    private const float SECOND_GEARS = 0.86f;
    private const int PERCENT_LIVENESS = 100;

    public HuoYueDailyAward[] Awards;
    public ProgressBar HuoYueProgress;
    public Label CurrentHuoYue;
    public Label TotalHuoYue;
    public Label TotalHuoYueLabel;
    public UIBetterWrapContent HuoYueWrapContent;
    public Button PayTributeBtn;
    public Label PayTributeValue;

    private List<HuoYueDailyWrap> tasks = [];

    private static HuoYueDailyAwardTable Boxes => HuoYueDailyAwardTable.Instance;

    private static int MostPoints => PlayerCommonDataTable.Instance.row(PlayerCommonDataTable.Instance.NumRows - 1).HuoYueMaxLimit;

    private static int Points => (int)Math.Min(MostPoints, Value(USER_ATTR.SVR_DAY_HUO_YUE_DAILY_TODAY));

    protected override void _init_()
    {
        HuoYueWrapContent.onUpdateItem = cell => cell.trans.Get<HuoYueDailyHuoYue>()!.Init(tasks[cell.actualIndex]);
        Door.To(PayTributeBtn, PAGE_HUO_YUE_PASS_CHECK, static () =>
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HUO_YUE_CHANGE_UI, new Const.HuoYueChangeTab(HuoYueType.HUE_YUE_PASS_CHECK)));
        foreach (var (place, box) in Awards.Index())
        {
            box.Node.Active = place < Boxes.NumRows;
            if (!box.Node.Active)
                continue;
            box.Node.LocalPosition = box.Node.LocalPosition with { X = HuoYueProgress.Foreground!.Width * (Share(Boxes.row(place).HuoYue) - 0.5f) };
            Events.Of(box).Click.Set(() => OnClickAward(Boxes.row(place)));
        }
    }

    protected override void _prepare_()
    {
        PayTributeBtn.Node.Active = BattlePass.HasAwards(BattlePass.Joined);
        if (BattlePass.Running is { } pass)
            NetHelper.send(NetRpc.Create(MessageId.NewActivityUserDetailReq, new NewActivityUserDetailReq { Ids = { pass.Id } }, ShowPass));
    }

    /// <summary>
    /// Updates the page whenever the player's attributes change. The server changes them when a task is finished, when an award is claimed and when a
    /// new day starts.
    /// </summary>
    protected override void Follow(Following on)
    {
        on.Hear(Player.PlayerAttributeData.OnAttributeChanged, () => UpdateUI(fromStart: false));
        UpdateUI(fromStart: true);
    }

    private static float Share(int points)
    {
        var lastBox = Boxes.row(Boxes.NumRows - 1).HuoYue;
        if (points <= PERCENT_LIVENESS)
            return FIRST_GEARS * points / PERCENT_LIVENESS;
        if (points <= lastBox)
            return float.Lerp(FIRST_GEARS, SECOND_GEARS, (float)(points - PERCENT_LIVENESS) / (lastBox - PERCENT_LIVENESS));
        return float.Lerp(SECOND_GEARS, 1, (float)(points - lastBox) / (MostPoints - lastBox));
    }

    /// <summary>
    /// Returns whether the player can still do a daily task. A task to play a hero's story is impossible when all heroes' stories are finished. The
    /// same applies to the stories of countries.
    /// </summary>
    private static bool CanBeDone(HuoYueDailyData task) => task.Type switch
    {
        GoalType.BIOGRAPHY_COUNTRY => !Player.IsFinishedAllBioCountry(),
        GoalType.BIOGRAPHY_HERO => !Player.IsFinishedAllBioHero(),
        _ => true,
    };

    private void ShowPass(NetMessage reply)
    {
        if (Util.BodyOf<NewActivityUserDetailAck>(reply)?.Details.LastOrDefault() is { } detail
            && PlayerData.ParseActivity<NewActivityBattlePassData>(detail.Datajsonstr) is { } pass)
        {
            PayTributeValue.Alive()?.Text = $"{Util._T("LOC_UI_FONT_PASS_CHECK_FREE_CUMULATIVE_PAY_TRIBUTE")}\n{pass.Battlepassvalue}";
        }
    }

    private void UpdateUI(bool fromStart)
    {
        CurrentHuoYue.Text = $"{Points}";
        TotalHuoYueLabel.Text = $"{MostPoints}";
        TotalHuoYue.Text = $"{Value(USER_ATTR.SVR_FOREVER_HUO_YUE_CURRENT)}";
        HuoYueProgress.Value = Share(Points);
        foreach (var (place, box) in Awards.Take(Boxes.NumRows).Index())
            box.Init(Boxes.row(place), Points);
        tasks = [.. HuoYueDailyTable.Instance.filter(CanBeDone).Select(HuoYueDailyWrap.Of).OrderByDescending(static task => task.Type).ThenBy(static task => task.Data.ID)];
        HuoYueWrapContent.Show(tasks.Count, fromStart);
        UIUpdateTips.Instance.uiTipsHuoYue.HuoYueTipsUpdate();
        MenuManager.Instance.sendEvent(Const.UIEvents.TIPS_HUOYUE_EVENT);
    }

    private void OnClickAward(HuoYueDailyAwardData box)
    {
        if (Points >= box.HuoYue && Value(box.Key) == 0)
            this.Ask(done => NetHelper.reqTakeHuoYueAward(box.HuoYue, done));
        else
            MenuManager.Instance.showPage(PAGE_RANDOM_AWARD_UI, Util.GetCommonAwardData(box.AwardId));
    }
}
