using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>
/// Shows the player's total payments during the activity: a bar with a chest at each threshold, and the contents of the selected chest.
/// </summary>
public sealed class ActivityWorldWarUI : OfferPage
{
    private const uint Total = USER_ATTR.SVR_FOREVER_RECHARGE_NEW_ACTIVITY;
    private const uint Taken = USER_ATTR.SVR_FOREVER_RECHARGE_NEW_ACTIVITY_RECORD;

    /// <summary>Distance of each chest from the left end of the progress bar.</summary>
    private static readonly float[] marks = [391, 643, 893, 1144, 1389];

    public Button RechargeButton;
    public Button GetAwardBtn;
    public ActivityTotalRechItem[] BoxList;
    public AwardThings Award;
    public Label IsRandom;
    public Label CurrentText;
    public Label Doc;
    public ProgressBar Bar;

    private int chosen;

    protected override void _init_()
    {
        base._init_();
        RechargeButton.Click.Set(GoRecharge);
        GetAwardBtn.Click.Set(() => this.Ask(MessageId.CSGetTotalRechargeAwardReq, new CSGetTotalRechargeAwardReq { Index = (uint)chosen }));
        foreach (var (place, box) in BoxList.Index())
            Events.Of(box).Click.Set(() => OnClickListItem(place));
    }

    protected override void _prepare_() => chosen = 0;

    protected override void Follow(Following on)
    {
        FollowAttributes(on, UpRechargeState, Total, Taken);
        on.Hear(Player.OnHeroesChanged, NewHeroes.Queue);
    }

    /// <summary>
    /// Returns the length of the progress bar for the amount that the player has paid. The bar reaches a chest when the amount reaches the chest's
    /// threshold.
    /// </summary>
    private static float BarWidth(int amount, List<ActivityStage> stages)
    {
        var from = 0;
        var width = 0f;
        foreach (var (stage, mark) in stages.Zip(marks))
        {
            if (amount < stage.Need)
                return float.Lerp(width, mark, (float)(amount - from) / (stage.Need - from));
            from = stage.Need;
            width = mark;
        }

        return width;
    }

    private void UpRechargeState()
    {
        var amount = Util.GetRushNumber((int)Value(Total));
        var stages = GetTotalRechargeStages() ?? [];
        CurrentText.Text = Util.Fill("LOC_UI_ACTIVITYWORLDWARUI_ALL_RECHARGE", Util.GetAccumulatedPriceNumByLang(amount));
        Bar.Value = BarWidth(amount, stages) / marks[^1];
        foreach (var (place, box) in BoxList.Index())
        {
            box.Node.Active = place < stages.Count;
            if (box.Node.Active)
                box.initData(stages[place], amount, IsTaken(Value(Taken), place));
        }

        OnClickListItem(chosen);
        Tips.GetRechargeTotalAward();
    }

    private void OnClickListItem(int place)
    {
        var box = BoxList[chosen = place];
        foreach (var other in BoxList)
            other.Chosen.Active = other == box;
        Doc.Text = Util.Fill("LOC_UI_ACTIVITYWORLDWARUI_RECHARGE_AWARD", Util.GetAccumulatedPriceNumByLang(box.Stage.Need));
        IsRandom.Text = Util._T(Util.GetAwardAwardData(box.Stage.AwardId) is { RandomGroup: not 0 }
            ? "LOC_UI_ACTIVITYWORLDWARUI_RAND_GET_FOLLWING_AWARD"
            : "LOC_UI_ACTIVITYWORLDWARUI_MUST_GET_AWARD_FOLLOWING");
        Award.Show(box.Stage.AwardId);
        GetAwardBtn.Node.Active = box.IsReady;
    }
}
