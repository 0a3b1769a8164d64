/*
 * Fills one entry of the adventure list and switches its parts on or off by the adventure's state
 * and by whether heroes govern it. Show stores the adventure before anything else, because
 * UpdateTime and ShowTab read it from the property and not from a parameter. OnWake connects the
 * two tabs, which are visible only for a governed adventure. UpdateTime can also be called alone
 * to renew the clock.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Pages.Adventures;

/// <summary>
/// One adventure in the list. Shows a picture before the adventure begins, the heroes while they work on it, and the award when it is finished.
/// </summary>
public sealed class AdvantureEventTemplete : Component
{
    public Sprite StateSprite;
    public Label StateLabel;
    public Label EvtName;
    public Label Des;
    public Label Target;
    public Node Picture;
    public Image BG;
    public Image BG2;
    public Node AwardObj;
    public Node AwardTip;
    public UIButtonName TeamBtn;
    public UIButtonName AwardBtn;
    public PrizeRow Prizes;
    public Button GoToBtn;
    public Label LastTime;
    public Button ClearCDBtn;
    public Label CompleteTime;

    /// <summary>
    /// Null until the first Show, so UpdateTime and a choice of tab need an earlier call of Show.
    /// </summary>
    public Adventure Adventure { get; private set; }

    public void Show(Adventure adventure)
    {
        Adventure = adventure;
        Node.Name = $"{adventure.WareId}_{adventure.EventId}";
        var state = adventure.Status;
        var isGoverned = adventure.IsGoverned;
        StateLabel.Text = AdventureLook.GetEvtStste(adventure);
        EvtName.Text = Util._T(adventure.BaseData.Name);
        Des.Text = adventure.Description;
        Target.Text = Util.AreaOfRoad((int)adventure.EnemyPath);
        BG.Texture = ResourceManager.getPaintBackground(adventure.BaseData.Background);
        BG2.Texture = AdventureLook.Emblem(adventure);
        BG.Gray = BG2.Gray = StateSprite.Gray = state == NewAdvEventState.EXPIRED;
        GoToBtn.Node.Active = state != NewAdvEventState.DOING;
        GoToBtn.Text = AdventureLook.GetGoToName(state);
        LastTime.Node.Active = state is NewAdvEventState.NOT_INVESTIGATED or NewAdvEventState.OCCURS;
        // A governed adventure shows this area in every state, any other only once it is finished.
        // While DOING, for example, a governed one shows its heroes and an ungoverned one still
        // shows the picture.
        AwardObj.Active = isGoverned || state == NewAdvEventState.FINISHED;
        Picture.Active = !AwardObj.Active;
        AwardTip.Active = !isGoverned;
        TeamBtn.Node.Active = AwardBtn.Node.Active = ClearCDBtn.Node.Active = CompleteTime.Node.Active = isGoverned;
        // Selects the starting tab: the heroes for a governed adventure, otherwise the award,
        // since the tabs are then hidden and can't be used to reach it.
        if (AwardObj.Active)
            ShowTab(isTeam: isGoverned);
        UpdateTime();
    }

    public void UpdateTime()
    {
        var left = Player.AdvDataNew.GetEventLeftTime(Adventure);
        if (Adventure.IsGoverned)
            CompleteTime.SetClock(left, Util._T("LOC_UI_NEW_ADV_COMPLETE_TIME"));
        else
            LastTime.SetClock(left);
    }

    /// <summary>
    /// The index follows the order of this array, so 0 is TeamBtn. Swapping the two entries would
    /// swap what the tabs show.
    /// </summary>
    protected override void OnWake() => UIButtonName.LetChoose([TeamBtn, AwardBtn], tab => ShowTab(isTeam: tab == 0));

    private void ShowTab(bool isTeam)
    {
        TeamBtn.SetSelectedState(isTeam);
        AwardBtn.SetSelectedState(!isTeam);
        if (isTeam)
            Prizes.Show(Adventure.HeroIds);
        else
            Prizes.Show(Adventure.AwardFor(Adventure.Score, otherwise: 0));
    }
}
