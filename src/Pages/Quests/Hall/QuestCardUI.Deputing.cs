/*
 * Handles both sides of delegation on a quest card. InitOfPutOut fills the card from a posted
 * quest that the player may accept, while SetPutOutState runs the countdown of the player's own
 * delegated quest. OnUpdate drives that countdown until it reaches zero, when the card asks the
 * server for the quest's new state. The player can also pay gold to end the wait, and the card
 * then submits the quest at once.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Quests;

/// <content>Delegated quests: the player's own quests that others do for them, and quests of others that the player accepts.</content>
public sealed partial class QuestCardUI
{
    public Node PutOutSuccessLabel;
    public Label PutOutTime;
    public Button PutOutAddSpeedButton;
    public Label CostGoalNumber;
    public Effect EffectSpeedUpObj;

    /// <summary>
    /// True from the end of the countdown until init fills the card again. It stops OnUpdate, so
    /// that the quest's state is requested once and not on every update.
    /// </summary>
    private bool isWaitingForInfo;
    /// <summary>
    /// The seconds last written to the labels. init sets -1, which no clamped time can equal, so
    /// the first call always writes.
    /// </summary>
    private int shownSeconds;
    /// <summary>
    /// Null unless the card's quest is delegated. OnUpdate then has nothing to count.
    /// </summary>
    private LocalQuestData? deputed;

    public void InitOfPutOut(RewardQuest posted)
    {
        if (QuestQuestTable.Instance.findById((int)posted.Type) is not { } row)
            return;
        // A posted quest isn't yet one of the player's own, so the card has no UID to look up. The
        // accept button below therefore uses posted.Id directly.
        QuestUid = 0;
        isPutOutTask = true;
        deputed = null;
        Describe(row, PostedQuests.GetTargetString(posted), posted.Award, foe: null);
        ShowState(QuestState.NotAcceptQuest, hasOwnPage: false);
        // Must follow ShowState, which shows the order's cost for every quest not yet accepted.
        // Accepting a posted quest doesn't check for orders.
        LingObj.Active = false;
        AcceptButton.Click.Set(() => this.Ask(MessageId.ReqAcceptRewardQuest, new ReqAcceptRewardQuest { QuestId = posted.Id }, RefreshBoard));
    }

    protected override void OnUpdate()
    {
        if (deputed != null && !isWaitingForInfo)
            SetPutOutState(deputed);
    }

    private void RefreshBoard() => Node.GetInParents<PutOutTaskPanelUI>()?.Fetch();

    private void OnClickGiveUpButton(LocalQuestData quest) =>
        MenuHelper.Confirm(Util.Fill("LOC_UI_GIVEUP_WARTASK_YES_OR_NO", quest.Name), () =>
            this.Ask(MessageId.ReqGiveUpRewardQuest, new ReqGiveUpRewardQuest { QuestId = (ulong)quest.UID }, RefreshBoard));

    private void OnClickPutOut()
    {
        // The pattern looks at the first stack only and needs at least one letter in it. Otherwise
        // the player is offered the shop.
        if (Player.GetPropListOfType(ItemType.ITEM_DEPUTE_QUEST) is [{ Number: > 0 } letters, ..])
        {
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CITY_CITY_HALL_QUEST_PUT_OUT_PANEL_INIT, new Const.InitPutOutPanel(letters, QuestUid));
            return;
        }

        var question = Util.Fill("LOC_UI_FONT_SANS_COMMON_MESSAGEBOX_TIP", Util._T("LOC_ITEM_DEPUTE_QUEST_NAME"));
        MenuHelper.Confirm(question, static () =>
            MenuHelper.ShowShopRechargePanel(ShopShowUIType.shop), Util._T("LOC_ITEM_SOURCE_TYPE_29") + Util._T("LOC_UI_FONT_SANS_ADVANTURE_BUG"));
    }

    /// <summary>Updates the countdown of a delegated quest. When the countdown ends, requests the quest's state.</summary>
    private void SetPutOutState(LocalQuestData quest)
    {
        deputed = quest.IsPutOut ? quest : null;
        var left = Math.Max(0, quest.mLeftTime(isDeputed: true));
        // OnUpdate calls this far more often than the number changes, so the labels are written
        // only when a new second begins.
        if (deputed == null || left == shownSeconds)
            return;
        shownSeconds = left;
        PutOutTime.SetClock(left);
        CostGoalNumber.SetNumber(Util.GetCDNumberByTime(left));
        isWaitingForInfo = left == 0;
        if (isWaitingForInfo)
            NetHelper.reqQuestInfo(quest.UID);
    }

    private void OnClickAddSpeedUpButton(LocalQuestData quest)
    {
        // The price depends on the time left at the click. Below 1 there is nothing to pay for, so
        // no question is asked.
        var cost = Util.GetCDNumberByTime(quest.mLeftTime(isDeputed: true));
        if (cost < 1)
            return;
        if (!Util.sHasEnoughMoney(CurrencyType.GOLD, cost))
        {
            MenuHelper.ShowMessageBoxConfirmByCurrencyType(CurrencyType.GOLD);
            return;
        }

        MenuHelper.Confirm(Util.Fill("LOC_UI_CAMP_CLEAR_CD_CONFIRM", cost), () =>
            this.Ask<ClearDeputeQuestCDAck>(MessageId.ReqClearDeputeQuestCD, new ReqClearDeputeQuestCD { QuestId = (ulong)quest.UID }, OnClearDeputeQuestCDAck));
    }

    private void OnClearDeputeQuestCDAck(ClearDeputeQuestCDAck reply)
    {
        // The card may show another quest by the time the reply comes, and that quest must not be
        // submitted.
        if ((long)reply.QuestId != QuestUid)
            return;
        EffectSpeedUpObj.Node.Active = true;
        PutOutSuccessLabel.Active = false;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_BUILDING_CITY_HALL_QUEST_UPDATE_LING_NUMBER);
        WithQuest(OnClickSubmitButton);
    }
}
