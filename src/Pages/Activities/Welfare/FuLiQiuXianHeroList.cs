/*
 * Lists the weeks before the current one and sells their heroes for points. A click on a row goes
 * to OnClickHero, which buys at once if the points suffice and otherwise opens the confirmation
 * panel with the shortfall. Both ways of buying end in Buy, which updates the balance and the rows
 * after the reply.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>The talent search is an event that offers a new hero every week. In this list, players can buy the heroes of past weeks.</summary>
public sealed class FuLiQiuXianHeroList : Component
{
    private const uint Points = USER_ATTR.SVR_FOREVER_HUO_YUE_CURRENT;

    public Button CloseButton;
    public Button AddHuoYueButton;
    public Label CurrentHuoYue;
    public UIBetterWrapContent HeroWrapContent;
    public Node ConfirmPanel;
    public Button ConfirmCloseButton;
    public Button ConfirmButton;
    public Label Confirm1Label;
    public Label Confirm2Label;

    private static bool TakesGold => ParameterActivityTable.Instance.findByName(ActivityParameter.TALENT_SEEK_USEGOLD)?.Value == "1";

    /// <param name="id">Id of the current week.</param>
    public void Init(int id)
    {
        // The row index is also passed on as the week's place, from which UpdateHero computes its
        // dates. The rows must therefore start with week 0 and stay in order.
        var weeks = TalentSeekWeekTable.Instance.filter(week => week.ID < id);
        ConfirmPanel.Active = false;
        CurrentHuoYue.Text = $"{Value(Points)}";
        HeroWrapContent.onUpdateItem = cell =>
        {
            var row = cell.trans.Get<FuLiQiuXianHeroListHero>()!;
            var week = weeks[cell.actualIndex];
            row.UpdateHero(week, cell.actualIndex);
            row.TakeButton.Click.Set(() => OnClickHero(week, row.HeroName.Text));
        };
        HeroWrapContent.Show(weeks.Count);
    }

    protected override void OnWake()
    {
        CloseButton.Click.Set(() => Node.Active = false);
        ConfirmCloseButton.Click.Set(() => ConfirmPanel.Active = false);
        AddHuoYueButton.Click.Set(static () => MenuHelper.ShowGetWayMessageBoxUI((int)Points, SourceItemType.USER_ATTR, varType: AwardItemType.USER_ATTR));
    }

    private void OnClickHero(TalentSeekWeekData week, string name)
    {
        // With a price of 300 and 120 points, 180 are missing. If Exchange were 0.5, the second
        // label would ask for 90 gold; fractions are cut off.
        var missing = week.Price() - Value(Points);
        if (missing <= 0)
        {
            Buy(week);
            return;
        }

        Confirm1Label.Text = Util.Fill("LOC_TALENT_SEEK_CONFIRM_1", missing, name);
        Confirm2Label.Text = TakesGold ? Util.Fill("LOC_TALENT_SEEK_CONFIRM_2", (int)(TalentSeekStartTimeTable.Instance.row(0).Exchange * missing), missing) : "";
        // Set again for each click, so that the button buys the week just chosen. If gold isn't
        // accepted, it only closes the panel.
        ConfirmButton.Click.Set(() =>
        {
            if (TakesGold)
                Buy(week);
            else
                ConfirmPanel.Active = false;
        });
        ConfirmPanel.Active = true;
    }

    private void Buy(TalentSeekWeekData week) => this.Ask(done => NetHelper.reqBuyTalentSeekAward(week.ID, done), () =>
    {
        CurrentHuoYue.Text = $"{Value(Points)}";
        ConfirmPanel.Active = false;
        // Runs the row handler again, so the bought hero's row shows its new state.
        HeroWrapContent.UpdateAllItem();
    });
}
