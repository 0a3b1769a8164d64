using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Quests;

/// <summary>
/// The board of reward quests. Lists the quests that the player has accepted and then those still posted, and shows a card for the selected quest.
/// </summary>
public sealed class PutOutTaskPanelUI : SubPanel
{
    public NotPutOutTask[] NotPutOutTaskTemplete;
    public QuestCardUI CurrentQuestCardUI;
    public Node Nothing;
    public Label LimitNumberLabel;
    public Button AddLimitButton;
    public Button RefreshButton;
    public Button SortButton;
    public WarTaskSort SortPanel;

    private List<RewardQuest> posted = [];

    /// <summary>Id of the quest to select when the server sends a new list. This is the accepted quest that has changed last.</summary>
    private long updateQuestId;

    /// <summary>The quests of the board that the player has accepted.</summary>
    public List<LocalQuestData> Taken { get; set; } = [];

    public NotPutOutTask? CurrentSelectPutOutTask { get; private set; }

    /// <summary>Requests the list of quests and shows it.</summary>
    public void Fetch(Action? then = null) => this.Ask(MessageId.ReqRewardQuest, null, (RewardQuestAck reply) =>
    {
        then?.Invoke();
        InitInfo(reply);
    });

    /// <summary>Sorts the posted quests by a key. The sort is stable.</summary>
    public void SortBy(Func<RewardQuest, int> key)
    {
        posted = [.. posted.OrderBy(key)];
        Refresh();
    }

    protected override void OnWake()
    {
        RefreshButton.Click.Set(() => Fetch());
        SortButton.Click.Set(() => SortPanel.Open(this));
        AddLimitButton.Click.Set(static () => MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_PUTOUTTASKPANELUI_NOT_IMPLEMENT")));
        AddLimitButton.Node.Active = !PlatformUtils.IsAuditColseFunction();
        foreach (var row in NotPutOutTaskTemplete)
            Events.Of(row).Click.Set(() => OnClickPutOutButton(row));
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnQuestChanged, OnUpdateQuest);
        on.Hear(Player.OnQuestListAction, Refresh);
        on.AtEnd(SortPanel.Close);
    }

    /// <summary>
    /// Updates the list of quests and keeps the same quest selected. If the selection changed, the player could accidentally tap a button for another
    /// quest.
    /// </summary>
    protected override void Refresh() => ShowRows(CurrentSelectPutOutTask?.QuestId ?? 0);

    private void InitInfo(RewardQuestAck reply)
    {
        var own = reply.Quest.Select(static quest => Player.GetQuestByUid((long)quest.Id)).OfType<LocalQuestData>();
        Taken = [.. own.Distinct().OrderBy(static quest => !quest.IsDone)];
        posted = [.. reply.Quest.Take(NotPutOutTaskTemplete.Length).Where(static quest => Player.GetQuestByUid((long)quest.Id) == null)];
        ShowRows(updateQuestId);
    }

    private void OnUpdateQuest(LocalQuestData quest)
    {
        if (!quest.IsRewardQuest)
            return;
        updateQuestId = quest.UID;
        Refresh();
    }

    private void ShowRows(long chosenId)
    {
        var left = QuestQuestCommonInfoTable.Instance.row(0).RewardMaxLimitNum - Player.PlayerAttributeData.GetUserAttrValue(USER_ATTR.SVR_DAY_REWARD_QUEST_NUMBER);
        LimitNumberLabel.Text = Util.Fill("LOC_UI_FONT_SANS_PUT_OUT_TASK_LAST_NUMBER", left);
        Taken.RemoveAll(static quest => Player.GetQuestByUid(quest.UID) == null);
        foreach (var (place, row) in NotPutOutTaskTemplete.Index())
        {
            row.Node.Active = place < Taken.Count + posted.Count;
            if (place < Taken.Count)
                row.InitTask(Taken[place]);
            else if (row.Node.Active)
                row.InitTask(posted[place - Taken.Count]);
        }

        var chosen = Array.Find(NotPutOutTaskTemplete, row => row.Node.Active && row.QuestId == chosenId)
            ?? NotPutOutTaskTemplete.Take(Taken.Count).LastOrDefault() ?? NotPutOutTaskTemplete[0];
        (CurrentQuestCardUI.Node.Active, Nothing.Active) = (chosen.Node.Active, !chosen.Node.Active);
        if (chosen.Node.Active)
            OnClickPutOutButton(chosen);
    }

    private void OnClickPutOutButton(NotPutOutTask chosen)
    {
        CurrentSelectPutOutTask = chosen;
        foreach (var row in NotPutOutTaskTemplete)
            row.SelectedObj.Active = row == chosen;
        if (chosen.QuestData is { } quest)
            CurrentQuestCardUI.init(quest, varIsPutout: true);
        else
            CurrentQuestCardUI.InitOfPutOut(chosen.RewardQuestData!);
    }
}
