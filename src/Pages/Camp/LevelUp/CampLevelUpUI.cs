/*
 * Works out from the current House whether a camp building can rise, shows the gains, costs and
 * obstacles, and sends the upgrade request. UpdateUI redraws the whole page before it is shown and
 * again whenever the camp's state or the player's goods change. A click runs through
 * OnClickLevelUpButton, which checks the obstacles, then Pay, which checks the goods and asks the
 * server. OnLevelUpCampAck closes the page once the answer arrives. Nothing about the building is
 * stored here, so each step reads it afresh.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Camp;

/// <summary>
/// Lets the player upgrade a building of the camp. Shows the effects of the next level, its cost, and the conditions that are not met yet.
/// </summary>
public sealed class CampLevelUpUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public Label Title;
    public LevelUpGains Gains;
    public Grid CloneParent;

    /// <summary>Shown while all builders are busy.</summary>
    public ConditionRow LevelUpIng;

    /// <summary>Shown if the building can't be upgraded until the headquarters have a higher level.</summary>
    public ConditionRow LevelUp;

    /// <summary>One row for each resource.</summary>
    public CostRow[] Costs;

    /// <summary>Shown instead of the upgrade's cost if the building already has the highest level.</summary>
    public Label Highest;

    public Label LevelUpTime;
    public Label PlayerLevelCondition;
    public Button LevelUpButton;

    /// <summary>
    /// InitialData must hold the CampType of the building, or the cast throws. Every access builds
    /// a new House, which is why methods with several reads keep it in a local variable.
    /// </summary>
    private House House => new((CampType)InitialData!);

    protected override void _init_()
    {
        // The button in the row for busy builders just closes this page, like the close button.
        LeaveBy(ColliderObject, CloseButton.Node, LevelUpIng.GetWayBtn.Node);
        LevelUpButton.Click.Set(OnClickLevelUpButton);
        LevelUp.GetWayBtn.Click.Set(() =>
        {
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_OPEN_CAMP_BASE_LEVEL_UP_UI);
            Leave();
        });
    }

    protected override void _prepare_() => UpdateUI();

    protected override void Follow(Following on) => on.Hear([Player.OnCampStateChanged, .. Good.Changes(Player)], UpdateUI);

    protected override void _showEnd()
    {
        // Relies on UpdateUI having set the button's state. If the player's level is too low, the
        // button is hidden and the chapter guides get null instead of a target.
        var shownButton = LevelUpButton.Node.Active ? LevelUpButton : null;
        this.ShowGuide(Guide.DATA_CAMP_LEVEL_UP_UI_LEVEL_UP_BUTTON, LevelUpButton);
        this.TellGuide(Guide.EVENT_CAMP_CLICK_LEVEL_UP_BUTTON);
        this.ShowGuide(CHAPTER_CAMPMARKET_CAMP_LEVEL_UI, shownButton);
        this.TellGuide(CHAPTER_CAMPMARKET_CAMP_LEVEL);
        this.ShowGuide(CHAPTER_CAMPBASE_UPBTN, shownButton);
        this.TellGuide(CHAPTER_CAMPBASE_LEVELUP);
    }

    private static void Refuse(string key) => MenuHelper.ShowMessageBoxPage(Util._T(key));

    private void UpdateUI()
    {
        var house = House;
        Title.Text = house.Name;
        Gains.Show(house);
        ShowRows(house);

        var isTooLow = Player.PlayerLevel < house.RequiredPlayerLevel;
        PlayerLevelCondition.Node.Active = isTooLow;
        PlayerLevelCondition.Text = Util.Fill("LOC_UI_CAMP_LEVEL_UP_CONDITION_BASE_PLAYER_LEVEL", house.RequiredPlayerLevel);
        LevelUpButton.Node.Active = !isTooLow;
        LevelUpTime.Node.Active = !isTooLow && house.Next != null;
        var haste = Bonus.Of(Bonus.BuildingTime);
        // The flat bonus is added before the percentage, which is a fraction, and the cast drops
        // partial seconds. For example, 600 seconds with Flat -60 and Percent -0.25 give 0.75 *
        // 540 = 405.
        var seconds = (int)((1 + haste.Percent) * ((house.Row?.LevelUpTime ?? 0) + haste.Flat));
        LevelUpTime.Text = Util.Fill("LOC_UI_FONT_SANS_BASE_LEVEL_UP_TIME", Util.ConvertSecondToString(seconds));
        // Changes only the look. OnClickLevelUpButton still has to handle the click, because it
        // tells the player the reason.
        LevelUpButton.LooksDisabled = house.Next == null || !house.IsReady || House.AreBuildersBusy;
    }

    /// <summary>Shows costs and unmet conditions. Both are hidden at the highest level.</summary>
    private void ShowRows(House house)
    {
        var mayRise = house.Next != null;
        Highest.Node.Active = !mayRise;
        LevelUpIng.Node.Active = mayRise && House.AreBuildersBusy;
        LevelUp.Node.Active = mayRise && house.IsHeldByBase;
        // Names the headquarters' next level: with headquarters at level 4, the text says 5.
        LevelUp.Title.Text = Util.Fill("LOC_UI_FONT_SANS_BASE_LEVEL_UP", House.Base.Level + 1);
        // Rows and goods are paired by position, so Costs must be laid out in the order of
        // Good.All.
        foreach (var (row, good) in Costs.Zip(Good.All))
        {
            var cost = house.Row is { } level ? good.CostOf(level) : 0;
            // The current row can still contain costs at the highest level, so a positive cost
            // alone isn't enough to show the line.
            row.Node.Active = mayRise && cost > 0;
            row.Show(good, good.Held < cost, Verdict.Stock(good.Held, cost));
        }

        // Must come after all rows are switched on or off, since the layout depends on which are
        // active.
        CloneParent.Reposition();
    }

    private void OnClickLevelUpButton()
    {
        this.TellGuide(CHAPTER_CAMPMARKET_CAMP_LEVEL_UI);
        this.TellGuide(CHAPTER_CAMPBASE_UPBTN);
        var house = House;
        // Only the first matching reason is shown, so the order of these checks decides which
        // message the player sees.
        if (House.AreBuildersBusy)
            Refuse("LOC_UI_CAMP_NOT_ENOUGH_QUOTA");
        else if ((int?)house.State?.LeftTime >= 1)
            Refuse("LOC_UI_CAMP_IS_BUILDING");
        else if (house.Row is not { } row)
            return;
        else if (house.Next == null)
            Refuse("LOC_UI_CAMP_LEVEL_LIMIT");
        else if (house.IsHeldByRuler)
            Refuse("LOC_UI_CAMP_PLAYER_LEVEL_LOW");
        else if (house.IsHeldByBase)
            Refuse("LOC_UI_CAMP_BASE_LEVEL_LOW");
        else
            Pay(row);
    }

    private void Pay(ICampLevelData row)
    {
        // Holding exactly the cost is enough. The result keeps the order of Good.All, so the
        // message below names the first good that is short, even if several are.
        var lacking = Array.FindAll(Good.All, good => good.Held < good.CostOf(row));
        // If boxes are offered, the attempt ends here and the player has to click again
        // afterwards.
        if (Good.OffersBoxes(lacking))
            return;
        if (lacking.Contains(Good.Money))
        {
            Refuse("LOC_ERROR_CODE_NOT_ENOUGH_NORMAL_MONEY");
        }
        else if (lacking is [var first, ..] && House.Kind <= CampType.BarrackCamp)
        {
            MenuHelper.ShowMessageBoxPage(Util.Fill("LOC_UI_COMMON_CITYTASK_NO_ENOUGH", Util._T(first.WordKey)));
        }
        else
        {
            // The experience comes from the row of the level before the upgrade, captured now
            // because the building's Row may have changed when the answer arrives.
            MenuManager.Instance.Ask(MessageId.ReqLevelUpCamp, new ReqLevelUpCamp { Type = House.Kind }, () => OnLevelUpCampAck(row.PlayerExp));
            this.TellGuide(Guide.EVENT_CAMP_LEVELUP_CLICK_LEVEL_UP_BUTTON);
        }
    }

    private void OnLevelUpCampAck(int experience)
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CAMP_HIDE_BUTTONS);
        this.TellGuide(CHAPTER_CAMPBASE_UPUI);
        Leave();
        // The award page is filled from the table value passed in, not from the server's answer.
        MenuHelper.ShowAwardPage(Util.CreateLocalAward([AwardItemType.EXP], [0], [experience]), null, isIgnoreEvent: true);
    }
}
