using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Quests;

/// <summary>
/// The quests offered in the city hall, and a button that buys a new selection. Also shows how many orders and decrees the player has. Accepting a
/// quest costs one order or one decree.
/// </summary>
public sealed class QuestOffers : PagePart
{
    private const float FadeSeconds = 0.15f;
    private const float SecondsBetweenCards = 0.08f;

    /// <summary>Stands for the list of new quests in <see cref="waitingList"/> until the list arrives.</summary>
    private const ulong ListItself = 0;

    public Grid QuestRoot;
    public QuestCardUI[] QuestCards;
    public Label JunLingNumber;
    public Label ZhengLingNumber;
    public Button JunLingButton;
    public Button ZhengLingButton;
    public Button ButtonRefresh;
    public Button CountryTaskAgencyButton;

    /// <summary>Ids of new quests whose details haven't arrived yet. When the last details arrive, all cards are updated together.</summary>
    private readonly HashSet<ulong> waitingList = [];

    /// <summary>Closes the waiting page. Set when the server has answered the request for new quests.</summary>
    private Action? endWaiting;

    private static QuestQuestCommonInfoData Rules => QuestQuestCommonInfoTable.Instance.row(0);

    /// <summary>Fades the cards in, one after the other.</summary>
    public void ShowUI()
    {
        foreach (var (place, card) in QuestCards.Index().Where(static entry => entry.Item.Node.Active))
            MenuHelper.AddTweenAlpha(card.Node, FadeSeconds, 0, 1, place * SecondsBetweenCards);
    }

    protected override void Follow(Following on)
    {
        JunLingButton.Click.Set(static () => Orders.ShowSources(ItemType.ITEM_MILITARY_ORDER));
        ZhengLingButton.Click.Set(static () => Orders.ShowSources(ItemType.ITEM_GOVERNMENT_DECREE));
        ButtonRefresh.Click.Set(onClickRefresh);
        Door.To(CountryTaskAgencyButton, PAGE_MILITARYGUIDE, OnCountryTaskAgency);
        on.Hear(Player.OnQuestChanged, OnQuestChanged);
        on.Hear(Player.OnQuestListAction, onQuestListAck);
        on.Hear(Player.OnQuestInfoAction, onQuestInfoAck);
        on.Hear(Player.OnItemsChanged, UpdateLingNumber);
        on.Hear(Const.UIEvents.EVENT_BUILDING_CITY_HALL_QUEST_UPDATE_LING_NUMBER, UpdateLingNumber);
        on.AtEnd(() =>
        {
            waitingList.Clear();
            EndWaiting();
        });
    }

    protected override void Refresh()
    {
        var quests = Player.Quest.Where(static quest => !quest.IsRewardQuest || quest.IsDone).ToList();
        foreach (var (place, card) in QuestCards.Index())
        {
            card.Node.Active = place < quests.Count;
            if (place < quests.Count)
                card.init(quests[place], varIsPutout: false);
        }

        QuestRoot.Reposition();
        UpdateLingNumber();
    }

    private static void OnCountryTaskAgency()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CITY_HALL_BACK);
        MenuManager.Instance.showPage(PAGE_MILITARYGUIDE, Shareproto.WorkAgentType.Quest);
    }

    private void UpdateLingNumber()
    {
        JunLingNumber.Text = $"x{Orders.Held(ItemType.ITEM_MILITARY_ORDER)}";
        ZhengLingNumber.Text = $"x{Orders.Held(ItemType.ITEM_GOVERNMENT_DECREE)}";
    }

    private void OnQuestChanged(LocalQuestData quest)
    {
        if (waitingList.Count == 0)
            QuestCards.LastOrDefault(card => card.Node.Active && card.QuestUid == quest.UID)?.init(quest, varIsPutout: false);
    }

    private void onClickRefresh()
    {
        const string Page = PAGE_CITY_CITY_HALL_QUEST;
        var currency = Wording.Within(Util.sGetCurrencyName(Rules.RefreshCostType, 0));
        var question = Util.Fill("LOC_UI_COST_GOLD_TO_REFRESH", Rules.RefreshCostMoney, currency);
        if (MessageBoxToggleConfirmHelper.IsNeedShow(Page))
            MenuHelper.ShowMessageBoxToggleConfirmPage(question, OnRefresh, pageName: Page);
        else
            OnRefresh(isSure: true);
    }

    private void OnRefresh(bool isSure)
    {
        if (!isSure)
            return;
        if (Util.sHasEnoughMoney(Rules.RefreshCostType, Rules.RefreshCostMoney))
            AskForNewQuests();
        else
            MenuHelper.ShowMessageBoxConfirmByCurrencyType(Rules.RefreshCostType);
    }

    /// <summary>Asks for new quests. The waiting page stays until the details of all of them have arrived.</summary>
    private void AskForNewQuests()
    {
        waitingList.Add(ListItself);
        this.Ask(done => NetHelper.send(NetRpc.Create(MessageId.ReqRefreshQuest, null, (NetMessage reply) =>
        {
            endWaiting = () => done(reply);
            if (reply.GetData<RefreshQuestAck>() is not { Success: true })
                waitingList.Remove(ListItself);
            CheckRefreshEnd();
        })));
    }

    private void onQuestListAck(NetMessage message)
    {
        waitingList.Remove(ListItself);
        waitingList.UnionWith(message.GetData<QuestListAck>()?.QuestList ?? []);
        CheckRefreshEnd();
    }

    private void onQuestInfoAck(NetMessage message)
    {
        if (waitingList.Count == 0)
            return;
        if (message.GetData<QuestInfoAck>() is { Uid: not 0 } quest)
            waitingList.Remove(quest.Uid);
        else
            waitingList.Clear();
        CheckRefreshEnd();
    }

    private void CheckRefreshEnd()
    {
        if (waitingList.Count > 0)
            return;
        if (IsFollowing)
        {
            Refresh();
            ShowUI();
        }

        EndWaiting();
    }

    private void EndWaiting()
    {
        endWaiting?.Invoke();
        endWaiting = null;
    }
}
