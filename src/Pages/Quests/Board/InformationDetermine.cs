/*
 * Fills the window from a row of the board and sends the request when the player accepts. On
 * success it closes, announces the change, then collects the accepted quests through an event and
 * stores them in the board that contains the row.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Quests;

/// <summary>A window for accepting a posted quest, with its terms and its award. No page opens it any more.</summary>
public sealed class InformationDetermine : Component
{
    private const string Unknown = "---";

    public Label TitleLabel;
    public Image TexturePicture;
    public Label TaskCityLabel;
    public Label TaskLimitTimeLabel;
    public Label TaskTargetLabel;
    public Label TaskProgressLabel;
    public Label TaskRequestLabel;
    public Label TaskConsumerLabel;
    public QuestAwards ItemGrid;
    public Node ColliderObj;
    public Button ReturnButton;
    public Button ReceiveButton;

    public void InitInfo(TitleTitleData title, QuestQuestData row, NotPutOutTask rowWidget, int awardId, string? target)
    {
        TitleLabel.Text = Util._T(row.Name);
        TexturePicture.Texture = ResourceManager.getQuestPaint(row.SubType);
        TaskCityLabel.Text = TaskProgressLabel.Text = TaskConsumerLabel.Text = Unknown;
        TaskLimitTimeLabel.Text = Util._T("LOC_UI_COMMON_NOTHING_TIME");
        TaskTargetLabel.Text = target ?? Unknown;
        TaskRequestLabel.Text = Util._T(title.TitleName);
        ItemGrid.InitAward(Util.sGenerateAwardFromData(awardId));
        Events.Of(ColliderObj).Click.Set(Close);
        ReturnButton.Click.Set(Close);
        // The id is read when the window is filled, not on the click, so refilling the row later
        // doesn't change which quest is accepted. A row without a posted quest gives 0.
        var request = new ReqAcceptRewardQuest { QuestId = rowWidget.RewardQuestData?.Id ?? 0 };
        ReceiveButton.Click.Set(() => this.Ask(MessageId.ReqAcceptRewardQuest, request, () => onAcceptRewardQuestAck(rowWidget), _ => Close()));
    }

    private void Close() => Node.Active = false;

    private void onAcceptRewardQuestAck(NotPutOutTask rowWidget)
    {
        Close();
        if (!CityHall.TellOfChange())
            return;
        // The event works as a question: the list starts empty and is read back right after
        // sending, so a listener must supply the quests before sendEvent returns.
        var taken = new Const.GetQuestDatas([]);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_QUEST_GET_LOCAL_QUEST_DATAS, taken);
        rowWidget.Node.GetInParents<PutOutTaskPanelUI>()?.Taken = taken.questDatas;
    }
}
