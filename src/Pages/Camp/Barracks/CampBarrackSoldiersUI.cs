/*
 * Takes the player's order for a batch of soldiers. The slider and the buttons all lead to Choose,
 * which stores the amount in units and redraws the cost, time and slider through UpdateTrainNode.
 * OK checks the amount and the goods with CanTrain, sends the order for the slot given in
 * InitialData, and on success announces the change and leaves. If the barracks' own state already
 * has soldiers in training, the page shows BarrackTrainingView instead of the order form.
 */
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>Lets the player choose how many soldiers a slot of the barracks trains, in hundreds, and shows the cost and the time.</summary>
public sealed class CampBarrackSoldiersUI : PopupPage
{
    /// <summary>
    /// What one unit of soldiers costs in each good. UpdateTrainNode pairs the entries with Costs
    /// by position, so the order here has to match the rows in the layout.
    /// </summary>
    private static readonly (Good Good, Func<CampBarrackData, int> OfUnit)[] price =
    [
        (Good.Provisions, static level => level.SoldiersProvisions), (Good.Wood, static level => level.SoldiersWood),
        (Good.Stone, static level => level.SoldiersStone), (Good.Iron, static level => level.SoldiersIron),
    ];

    public Node ColliderObject;
    public Button CloseButton;
    public Image Drill;
    public Label TitleBuildName;
    public Label BuildLevel;
    public Label PlayerSoldiers;
    public Label PropertyDesc;
    public Node TrainNode;
    public Label SoldiersNumber;
    public CostRow[] Costs;
    public Label SoldiersTime;
    public Slider SoldiersSlider;
    public Button AddButton;
    public Button SubtractButton;
    public Button MaxButton;
    public Button OKButton;
    public BarrackTrainingView TrainingNode;

    /// <summary>
    /// The chosen amount in units of Recruiting.Unit soldiers: 3 means 300 soldiers.
    /// </summary>
    private int units;
    /// <summary>
    /// The slider's upper end, also in units. It is set when the page opens and may be more than
    /// the player can afford now.
    /// </summary>
    private int mostUnits;
    /// <summary>
    /// True while UpdateTrainNode moves the slider, so that Slide can tell this from a move by the
    /// player.
    /// </summary>
    private bool isDrawing;

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        OKButton.Click.Set(OnClickOKButton);
        AddButton.Click.Set(() => Choose(Math.Min(units + 1, mostUnits)));
        SubtractButton.Click.Set(() => Choose(Math.Max(units - 1, 0)));
        MaxButton.Click.Set(OnClickMaxButton);
        SoldiersSlider.Changed.Set(Slide);
    }

    protected override void _prepare_()
    {
        var barrack = House.Barrack;
        var bonus = Bonus.OfSoldiers;
        var isBusy = barrack.State is { OutputData: not 0 };
        Drill.Texture = CampPainting.Of("Drill");
        TrainNode.Active = !isBusy;
        TrainingNode.Node.Active = isBusy;
        TitleBuildName.Text = barrack.Name;
        BuildLevel.Text = Wording.Level(barrack.Level);
        PropertyDesc.Node.Active = !bonus.IsNone;
        PropertyDesc.Text = Util.Fill("LOC_UI_HOTFIX_CAMPBARRACKSOLDIERSUI_GET_SOLIDER_COUNT", bonus.ToString());
        // This has to come before Choose, which divides by mostUnits to place the slider. The page
        // opens with the amount from CalculateCurrentMax, the same one that the Max button
        // selects.
        mostUnits = Util.CalculateMax();
        Choose(Util.CalculateCurrentMax());
    }

    /// <summary>
    /// When the player's goods change, the chosen amount stays and only the display is redrawn, so
    /// the marks for lacking goods keep up.
    /// </summary>
    protected override void Follow(Following on) => on.Hear(Good.Changes(Player), UpdateTrainNode);

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_CAMP_BARRACK_SOLDIERS_TRAIN_BUTTON, OKButton);
        this.ShowGuide(Guide.DATA_CAMP_BARRACK_SOLDIERS_CLEAR_BUTTON, TrainingNode.ClearButton);
        this.TellGuide(Guide.EVENT_CAMP_BARRACK_SOLDIERS_SHOW_END);
    }

    /// <summary>Returns the training time as text. The training is shorter if a hero is in charge of the barracks.</summary>
    /// <param name="seconds">The training time without a hero.</param>
    private static string Duration(int seconds)
    {
        var state = House.Barrack.State!;
        var hero = Player.Heroes.FirstOrDefault(hero => (ulong)hero.UID == state.Solderhero);
        // The hero counts only if the player still has him, his time in charge hasn't run out and
        // the table has a rule for this post. Otherwise, the plain time is shown.
        if (hero == null || Util.UnixNow > state.Solderherotime || StandHeroStandTable.Instance.findByType(StandType.BARRACK_SOLDIER) is not { } rule)
            return Takes(seconds);
        // The factor is the share of the time that remains. With 0.8, 600 seconds become 480, and
        // the tip is given the saving of 0.2.
        var factor = LocalCampData.CaculatorEffectValue(hero, rule);
        return Wording.Beside(Takes((int)(factor * seconds)), Util.Fill("LOC_UI_CAMP_BARRACK_SUB_TIP", Util.GetPercentageByValue(1 - factor)));

        static string Takes(int time) =>
            Util.Fill("LOC_UI_FONT_SANS_CAMP_BARRACK_SOLDIERS_TIME", Util.ConvertSecondToCdTime(time, showHour: true, showSecond: true));
    }

    private void Slide(float share)
    {
        // The share runs over mostUnits and is rounded to whole units: with 10 units at most, 0.33
        // gives 3. The slider then jumps to exactly 0.3, because Choose redraws it.
        if (!isDrawing)
            Choose((int)MathF.Round(share * mostUnits));
    }

    private void OnClickMaxButton()
    {
        Choose(Util.CalculateCurrentMax());
        this.TellGuide(Guide.EVENT_CAMP_BARRACK_SOLDIERS_CLICK_MAX_BTN);
    }

    private void Choose(int amount)
    {
        units = amount;
        UpdateTrainNode();
    }

    private void UpdateTrainNode()
    {
        if (Recruiting.Level is not { } level)
            return;
        // Setting the slider's value can raise Changed. Without the flag, Slide would call Choose,
        // which would come back into this method while it is still drawing.
        isDrawing = true;
        SoldiersSlider.Value = (float)units / mostUnits;
        isDrawing = false;
        SoldiersNumber.SetNumber(units * Recruiting.Unit);
        PlayerSoldiers.SetNumber(mostUnits * Recruiting.Unit);
        SoldiersTime.Text = Duration(units * level.SoldiersTime);
        foreach (var (row, (good, ofUnit)) in Costs.Zip(price))
        {
            // Three units at 200 wood each need 600; the row is marked as lacking if the player
            // holds less than that.
            var need = units * ofUnit(level);
            row.Show(good, good.Held < need, Verdict.Stock(good.Held, need));
        }
    }

    private void OnClickOKButton()
    {
        if (units <= 0 || (Recruiting.Level is { } level && !CanTrain(level)))
            return;
        // InitialData is the slot's id, passed by the list of slots when it opens this page. The
        // request counts soldiers, not units, so 3 units are sent as 300.
        var order = new ReqCampBarrackSoldiers { Id = Convert.ToUInt32(InitialData), SoldiersNumber = (uint)(units * Recruiting.Unit) };
        MenuManager.Instance.Ask(MessageId.ReqCampBarrackSoldiers, order, () =>
        {
            // CampDrill listens for this event and adapts the squad and its sounds to the new
            // batch.
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CAMP_ALL_RECEIVE);
            this.TellGuide(Guide.EVENT_CAMP_BARRACK_SOLDIERS_CLICK_TRAIN_BTN);
            Leave();
        });
    }

    /// <summary>Returns whether the player can pay for the training. If not, shows what is missing.</summary>
    private bool CanTrain(CampBarrackData level)
    {
        // The limit on the batch size is checked first, so a batch that is too large is refused
        // even if the player can pay for it. If goods are lacking, the offer of boxes comes before
        // the messages; only if it isn't made does the player see the message for one lacking good
        // or the one for several.
        var lacking = price.Where(cost => cost.Good.Held < units * cost.OfUnit(level)).Select(static cost => cost.Good).ToArray();
        if (level.SoldiersMax < units * Recruiting.Unit)
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_ERROR_CODE_WRONG_NUMBER"));
        else if (lacking.Length == 0)
            return true;
        else if (Good.OffersBoxes(lacking))
            return false;
        else if (lacking is [var only])
            MenuHelper.ShowMessageBoxConfirmByCurrencyType(only.Currency);
        else
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_CAMP_LEVELUP_RESOURCE_TIP_MULTIPLE"));
        return false;
    }
}
