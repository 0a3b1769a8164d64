/*
 * Fills one task's row from the week's arrays, where the same place selects the condition, target
 * and award. The count and the claimed flag decide between three looks: in progress, ready to
 * claim, or taken. FuLiQiuXianUI calls Init on each update and handles the click on AwardButton.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>
/// One of this week's tasks in the talent search, an event with new tasks every week. Shows the player's progress and the award for the task.
/// </summary>
public sealed class FuLiQiuXianItem : Component
{
    private static readonly Color spent = Color.Parse("808080");

    public Sprite Background;
    public PropItemBox Award;
    public Label Description;
    public Button AwardButton;
    public Label ProgressLabel;
    public ProgressBar Progressbar;
    public Node Taken;
    public Node Tips;

    public void Init(TalentSeekWeekData week, int place)
    {
        // Leaves the row as it was if the task has no target or no known condition.
        if (place >= week.Targets.Length || TalentSeekConditionTable.Instance.find(row => row.ID == week.Conditions[place]) is not { } condition)
            return;
        var count = Value(condition.AttrKey);
        var target = week.Targets[place];
        Description.Text = Util.Fill(condition.Desc, target);
        // With a count of 3 and a target of 5, the label says 3/5 and the bar is at 0.6. From 5
        // on, both are hidden.
        ProgressLabel.Node.Active = Progressbar.Node.Active = count < target;
        ProgressLabel.Text = $"{count}/{target}";
        Progressbar.Value = (float)count / target;
        Taken.Active = count >= target && IsTaken(Value(week.AwardKey), place);
        AwardButton.Node.Active = Tips.Active = count >= target && !Taken.Active;
        if (Util.GetAwardAwardData(week.AwardID.ElementAtOrDefault(place)) is { Item1Id: not 0 } award)
            Award.InitAward(award.Item1Type, award.Item1Num, award.Item1Id, isShowDetailBuyButton: false);
        // White is set explicitly, because the row may still be grey from a claimed task.
        SetColor(Taken.Active ? spent : Color.White);
    }

    private void SetColor(Color color) => Background.Color = Award.Icon!.Color = Award.Background!.Color = Award.Frame!.Color = color;
}
