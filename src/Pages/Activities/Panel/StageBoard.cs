using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>Shows an activity with stages: its rules, the time left, and a row for each award.</summary>
public sealed class StageBoard : SubPanel
{
    private const string Paintings = "s_UI_BackgroundTexture/";

    /// <summary>If an activity will continue for more seconds than this, it counts as permanent and shows no countdown.</summary>
    private const long LongestCountdown = 60 * 24 * 3600;

    public Image Painting;
    public Label Title;
    public Label Rule;
    public Label TimeLeft;
    public UIBetterWrapContent StageWrapContent;

    private ActivityEntry? entry;
    private List<Stage> stages = [];

    /// <summary>The claimed awards of daily scores; null until the server has replied.</summary>
    private DailyScoreAwardNtf? takenScores;

    /// <summary>The id of the activity to show.</summary>
    public int Activity { get; set; }

    private static UITipsActive Tips => UIUpdateTips.Instance.uiTipsActive;

    public void Show(int activity)
    {
        Activity = activity;
        Refresh();
    }

    protected override void Follow(Following on)
    {
        StageWrapContent.onUpdateItem = cell => ShowRow(cell.trans.Get<StageRow>()!, stages[cell.actualIndex]);
        on.Hear([Player.PlayerAttributeData.OnAttributeChanged, Player.OnRankChanged, Player.OnCampStateChanged], () => ShowStages(fromStart: false));
        on.Every(1, ShowTimeLeft);
        on.AtEnd(() => entry = null);
    }

    protected override void Refresh()
    {
        var shown = entry;
        if ((entry = Array.Find(ActivityEntry.Boards, board => board.Id == Activity)) == null)
            return;
        Painting.Texture = ResourceManager.getTexture(Paintings + entry.Painting);
        Title.Text = entry.Name;
        Rule.Text = Util._T($"LOC_ACTIVITY_{entry.Id}_RULE");
        ShowTimeLeft();
        ShowStages(fromStart: entry != shown);
        if (entry.Score != null)
            AskForScores();
    }

    private void AskForScores() => this.Ask(MessageId.CSDailyScoreAward, null, (DailyScoreAwardNtf taken) =>
    {
        takenScores = taken;
        ShowStages(fromStart: false);
    });

    private void ShowTimeLeft()
    {
        var left = Tips.GetLiveTime(Activity)?.EndTime - Util.UnixNow;
        TimeLeft.Text = left < LongestCountdown ? Util.Fill("LOC_ACTIVITY_TIME_LEFT", Util.ConvertTimeMinMinute((int)left)) : "";
    }

    /// <summary>Lists the activity's stages. Stages whose award is already claimed are at the end.</summary>
    private void ShowStages(bool fromStart)
    {
        if (entry == null)
            return;
        var all = entry.Score is { } score
            ? ActivityDailyScoreAwardTable.Instance.filter(row => row.TYPE == score)
                .Select((row, place) => new Stage(place, row.TargetScore, row.Award, takenScores?.Id.Contains((uint)row.ID) == true))
            : (ActivityStage.Of(entry.Id) ?? []).Select((stage, place) => new Stage(place, stage.Need, stage.AwardId, IsTaken(Value(GetTakenKey(entry.Id)), place)));
        stages = [.. all.OrderBy(static stage => stage.IsTaken)];
        StageWrapContent.Show(stages.Count, fromStart);
    }

    private void ShowRow(StageRow row, Stage stage)
    {
        if (entry is not { } shown)
            return;
        var count = shown.Score is { } score ? Value(GetScoreKey(score)) : GetCount(shown.Id);
        var isOfRanks = shown.Id == ActivityId.ActivityChuJiangId;
        row.Show(Util.Fill($"LOC_ACTIVITY_{shown.Id}_STAGE", Say(stage.Need)), count, stage.Need, stage.IsTaken, shown.Goal);
        var reached = Say(Math.Min(count, stage.Need));
        row.Count.Text = isOfRanks ? reached : $"{reached}/{Say(stage.Need)}";
        row.Award.Show(stage.AwardId);
        row.TakeButton.Click.Set(() => Take(shown, stage));
        row.GoButton.Click.Set(() =>
        {
            MenuManager.Instance.hidePage(Const.Menu.PAGE_ACTIVITYCHUJIANG);
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CLOSE_WORLD_UI_ACTIVITY);
            GoalRoutes.Go(shown.Goal);
        });

        // Ranks are shown by name instead of number.
        string Say(long number) => isOfRanks && TitleRankTable.Instance.findByLevel((int)number) is { } rank ? Util._T(rank.RankName) : Util.GetNumber(number);
    }

    /// <summary>
    /// Claims the award of a stage. If the activity counts a daily score, then also requests the list of claimed awards, because the server doesn't
    /// send the changed list by itself.
    /// </summary>
    private void Take(ActivityEntry activity, Stage stage) =>
        this.Ask(MessageId.CSGetActivityAwardReq, new CSGetActivityAwardReq { Id = (uint)activity.Id, Index = (uint)stage.Place }, () =>
        {
            if (activity.Score != null)
                AskForScores();
        }, told: () =>
        {
            if (activity.Score != null)
                Tips.Recheck(activity.Id);
        });

    private sealed record Stage(int Place, int Need, int AwardId, bool IsTaken);
}
