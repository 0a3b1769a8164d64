using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Pages.Adventures;

/// <summary>The page on which the player asks the innkeeper or a stranger for a new adventure. Sometimes the player can also ask a hero.</summary>
public sealed class NewAdvantureUI : PopupPage
{
    private const int AnyEvent = -1;
    private const int NoSpeaker = -1;

    /// <summary>
    /// Result of a dialog in which the player accepts the adventure. If a dialog has no buttons, reading it to the end counts as accepting.
    /// </summary>
    private const int GoAnswer = 1;
    private const int LaterAnswer = 2;

    public Button CloseButton;
    public Image HeroPaint;
    public Label DialogName;
    public Label DialogContent;
    public Button InquireBtn;
    public Label InquireNum;
    public Label InquireTime;
    public Button HeroEvtBtn;
    public Image HeroEvtPaint;
    public Label HeroEvtNum;
    public Button ToggleBtn;
    public Label LabelNum;
    public Node RedPaint;

    private NewAdvWareHouseData? keeper;
    private NewAdvWareHouseData? hero;

    private static AdvantureDataNew AdvDataNew => Player.AdvDataNew;

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        InquireBtn.Click.Set(onClickInquireBtn);
        HeroEvtBtn.Click.Set(() => Inquire(hero));
        ToggleBtn.Click.Set(onClickToggleBtn);
    }

    protected override void _prepare_()
    {
        UpdateInfoUI();
        NetHelper.reqAdvInfo(1);
    }

    protected override void Follow(Following on)
    {
        on.Hear<Const.AdvEventAck>(Const.UIEvents.ADVNTURE_NEW_ADV_EVENT_ACK, onAdvantureAck);
        on.Hear([AdvDataNew.OnRemoveEvent, AdvDataNew.OnEventChange], resetEvtNum);
        on.Hear(AdvDataNew.OnGetAdvantureInfo, UpdateInfoUI);
        on.Every(1, updateAdvantureTimesUI);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_ADV_ADV_BUTTON, InquireBtn);
        this.ShowGuide(Guide.DATA_ADV_CLOSE_BUTTON, CloseButton);
        this.TellGuide(Guide.EVENT_ADV_PANEL_SHOW_END);
        this.TellGuide(Const.TutorialChapter.CHAPTER_ADVANTURE_CAMP);
        this.ShowGuide(Const.TutorialChapter.CHAPTER_ADVANTURE_PANEL_UI, InquireBtn);
    }

    protected override void Leave()
    {
        this.TellGuide(Guide.EVENT_ADV_CLICK_CLOSE_BUTTON);
        base.Leave();
    }

    /// <summary>Returns a person who gives adventures to the player. Null if the player hasn't unlocked such a person.</summary>
    /// <param name="kinds">The kinds of people to look for.</param>
    private static NewAdvWareHouseData? Active(params NewAdvType[] kinds) => AdvDataNew.Events.Where(static ware => ware.ActFlag == 1)
        .Select(static ware => NewAdvWareHouseTable.Instance.findById(ware.WID)).LastOrDefault(row => row != null && kinds.Contains(row.Type));

    private static int InquiriesOf(NewAdvWareHouseData? giver) => giver == null ? 0 : AdvDataNew.getWareDataBgType(giver.ID)?.UseCount ?? 0;

    private static void Inquire(NewAdvWareHouseData? giver)
    {
        if (giver == null)
        {
            Log.Warning("No place that hands out adventures is active.");
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_ADV_NOBODY"));
            return;
        }

        MenuHelper.ShowWaiting();
        NetHelper.reqNewAdvanture(giver.ID, AnyEvent);
    }

    private static void onClickToggleBtn()
    {
        if (AdvDataNew.getEvents().Count > 0)
            MenuManager.Instance.showPage(Const.Menu.PAGE_ADVANTURE_EVENT_LIST_UI);
    }

    /// <summary>
    /// Returns the texts of the two buttons in an adventure's dialog. With these buttons, the player begins the adventure now or later. The list is
    /// empty if the dialog doesn't offer this choice.
    /// </summary>
    private static List<string> ButtonsOf(NewAdvEventData row) => (row.Type, row.SubType) switch
    {
        (NewAdvEventType.GOVERNANCE_BATTLE, not NewAdvEventSubType.DISPATCH_GOVER_CITIES) or (NewAdvEventType.AWARD, NewAdvEventSubType.SEARCH_GENERALS) =>
            "LOC_UI_FONT_SANS_QUEST_CARD_GO_TO",
        (NewAdvEventType.CONTINUOUS_BATTLE, < NewAdvEventSubType.SINGLE_HANDED or > NewAdvEventSubType.RECYCLE_PROPS) => "LOC_UI_FONT_SANS_ADVANTURE_GOTO_WIPEOUT",
        _ => null,
    } is { } go ? [Util._T(go), Util._T("LOC_UI_FONT_SANS_ADVANTURE_LAST_DEAL")] : [];

    private static void TakeUp(Adventure adventure)
    {
        if (adventure.BaseData.Type != NewAdvEventType.AWARD)
            AdvDataNew.applyEvent(adventure.WareId, adventure.EventId);
        AdvDataNew.AdvEventDealWith(adventure, isDialogEnd: true);
        if (adventure.BaseData.Type == NewAdvEventType.RESOURCE && Player.Resources.TryGetValue(adventure.ResourceId, out var point))
            MenuHelper.ShowHintPage(HintType.HINT_GET_HERO, Util.Fill("LOC_UI_HINT_RESOURCE", Util.GetResourceNameByType((int)point.Info.Type)));
    }

    private void UpdateInfoUI()
    {
        keeper = Active(NewAdvType.PROPRIETRESS, NewAdvType.MYSTERIOUS_MAN);
        hero = Active(NewAdvType.HERO);
        HeroEvtBtn.Node.Active = hero != null;
        if (hero != null)
        {
            Util.SetHeroTexture(HeroEvtPaint, hero.Producter);
            HeroEvtNum.Text = AdvantureDataNew.CountOf(InquiriesOf(hero), hero.MaxNum);
        }

        if (keeper != null && DialogNPCTable.Instance.findById(keeper.Producter) is { } person)
        {
            HeroPaint.ShowFigure(person.PaintID);
            DialogName.Text = Util._T(person.Name);
        }

        DialogContent.Text = Util._T(keeper?.Dialogs1 is { Length: > 0 } lines ? lines[TableRandom.Range(0, lines.Length)] : "LOC_ADV_NOBODY");
        updateAdvantureTimesUI();
        resetEvtNum();
    }

    /// <summary>Shows how many more times the player can ask for an adventure, and the time until this number increases.</summary>
    private void updateAdvantureTimesUI()
    {
        if (keeper != null)
            AdvDataNew.Recover(keeper.ID);
        InquireNum.Text = keeper == null ? "" : AdvantureDataNew.CountOf(InquiriesOf(keeper), keeper.MaxNum);
        InquireBtn.Disabled = keeper != null && InquiriesOf(keeper) == 0;
        var left = keeper == null ? 0 : AdvDataNew.GetLeftTime(keeper.ID);
        InquireTime.Node.Active = left > 0 && InquiriesOf(keeper) < keeper!.MaxNum;
        InquireTime.SetClock(left, Util._T("LOC_UI_ADV_INQUIRE_TIME"));
    }

    private void resetEvtNum()
    {
        RedPaint.Active = AdvDataNew.GetIsHaveCompleteAdvEvent();
        LabelNum.Text = Util.Fill("LOC_UI_ADV_EVENT_LIST_NUMBER_LABEL", AdvDataNew.getEvents().Count);
    }

    private void onClickInquireBtn()
    {
        Inquire(keeper);
        this.TellGuide(Const.TutorialChapter.CHAPTER_ADVANTURE_PANEL_UI);
        this.TellGuide(Guide.EVENT_ADV_CLICK_ADV_BUTTON);
    }

    private void onAdvantureAck(Const.AdvEventAck answer)
    {
        AdvDataNew.UpdateWare(answer.evt, temp: true);
        UpdateInfoUI();
        if (AdvDataNew.getEvent(answer.evt.Wareid, answer.evt.Eventid) is not { } adventure
            || NewAdvWareHouseTable.Instance.findById(adventure.BaseData.GroupID) is not { } giver)
        {
            return;
        }

        if (giver.Type == NewAdvType.HERO)
            MenuManager.Instance.showPage(Const.Menu.PAGE_ADV_HERO_UI, new Const.RefreshActivityButtonEvent($"{adventure.WareId};{adventure.EventId}"));
        else
            doAdvanture(adventure);
    }

    /// <summary>
    /// Shows the dialog of an adventure. The player's answer is only handled after this dialog has closed, because handling it may open another
    /// dialog.
    /// </summary>
    private void doAdvanture(Adventure told)
    {
        var answer = 0;
        MenuHelper.ShowDialogPage(
            AdvDataNew.getAdvEvtDialogId(told.EventId), Act, selectedCharacter: NoSpeaker, contentProccessor: text => AdvantureDataNew.FillIn(told, text),
            background: told.BaseData.Background, buttonNames: ButtonsOf(told.BaseData), btnClickCallBack: button => answer = button);

        void Act()
        {
            // During the tutorial, a player who skips the dialog accepts the adventure, because the tutorial can't continue without it.
            if (answer == 0 && TutorialSystem.Instance.IsLeading)
                answer = GoAnswer;
            if (answer == GoAnswer && AdvDataNew.getEvent(told.WareId, told.EventId) is { } adventure)
                TakeUp(adventure);
            else if (answer == LaterAnswer)
                AdvDataNew.applyEvent(told.WareId, told.EventId);
            UpdateInfoUI();
        }
    }
}
