/*
 * Shows the current week's hero and tasks, and opens HeroList for the heroes of past weeks.
 * UpdateUI redraws everything from the tables and the player's attributes; it runs on opening, on
 * tip events, after a claim, and when the week changes. Each FuLiQiuXianItem draws its own task,
 * but its claim button is handled here.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Activities;

/// <summary>
/// Shows this week's tasks in the talent search, an event with new tasks every week. Each task has an award. Players who claim all awards of the week
/// also get a hero.
/// </summary>
public sealed class FuLiQiuXianUI : MenuPanel
{
    public Button QiuXianButton;
    public Image HeroPaint;
    public Label HeroTopName;
    public Label HeroBottomName;
    public Label TimeLabel;
    public Label CurrentWeekPercentage;
    public FuLiQiuXianItem[] Items;
    public FuLiQiuXianHeroList HeroList;

    /// <summary>
    /// The week last drawn by UpdateUI. Follow compares it with the current week every second to
    /// notice a change.
    /// </summary>
    private int week;

    protected override void _init_()
    {
        QiuXianButton.Click.Set(OnClickQiuXianButton);
        // The item's position is also the task's index in the claim request, so the order of Items
        // must match the week's tasks.
        foreach (var (place, item) in Items.Index())
            item.AwardButton.Click.Set(() => OnClickAwardButton(place));
    }

    protected override void _prepare_() => HeroList.Node.Active = false;

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnHeroesChanged, NewHeroes.Queue);
        on.Hear(Const.UIEvents.TIPS_MINIUI_EVENT, UpdateUI);
        on.Every(1, () =>
        {
            if (Util.GetTalentSeekWeek() != week)
                UpdateUI();
        });
        UpdateUI();
    }

    protected override void _submit_() => HeroList.Node.Active = false;

    private void UpdateUI()
    {
        week = Util.GetTalentSeekWeek();
        // Null if the table has no such week. The hero, the dates and all tasks are then hidden or
        // blank.
        var row = TalentSeekWeekTable.Instance.find(known => known.ID == week);
        var hero = row?.Hero();
        QiuXianButton.Node.Active = TalentSeekWeekTable.Instance.some(past => past.ID < week);
        HeroPaint.Node.Active = hero != null;
        if (hero != null)
            HeroPaint.Texture = ResourceManager.getHeroPaintByPaintId(hero.PaintID);
        HeroTopName.Text = HeroBottomName.Text = hero == null ? "" : Util._T(hero.Name1);
        // Moves the clock back so that the day changes at DayStart. If that were 5, 03:00 would
        // still count as the day before.
        TimeLabel.Text = row == null ? "" : TalentWeeks.Dates(Timer.Now.AddHours(-Util.DayStart));
        CurrentWeekPercentage.Text = TalentWeeks.Percent(Util.CheckPercentage(week));
        foreach (var (place, item) in Items.Index())
        {
            // Comparing with null gives false, so without a row every item is hidden and Init
            // isn't called.
            item.Node.Active = place < row?.Conditions.Length;
            if (item.Node.Active)
                item.Init(row!, place);
        }
    }

    private void OnClickQiuXianButton()
    {
        HeroList.Node.Active = true;
        HeroList.Init(week);
    }

    /// <summary>
    /// The reply may arrive after the page has closed. The page is then not redrawn, but the tips
    /// outside it are still updated.
    /// </summary>
    private void OnClickAwardButton(int place) => MenuManager.Instance.Ask(done => NetHelper.reqGetTalentSeekAward(place, done), () =>
    {
        if (IsShowed)
            UpdateUI();
        UIUpdateTips.Instance.uiTipsFuLi.FuLiTipsUpdate();
        MenuManager.Instance.sendEvent(Const.UIEvents.TIPS_FULLTITLE_EVENT);
    });
}
