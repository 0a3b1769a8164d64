/*
 * Init fills the panel for one quest and one stack of letters, then shows it. The use button sends
 * the request, and the reply starts the quest's clock and closes the panel.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Quests;

/// <summary>Asks whether the player wants to use a letter of trust. This item makes other rulers do a quest for the player.</summary>
public sealed class PutOutPanel : Component
{
    private const int Minute = 60;

    public Label ItemName;
    public Label ItemNumber;
    public Label ConsumerTime;
    public Image ItemIcon;
    public Button UseButton;
    public Button CloseButton;
    public Node ColliderButton;

    public void Init(LocalPropData item, long questId)
    {
        // DeputeTimeMax is in seconds: 7200 gives 120 minutes.
        var minutes = QuestQuestCommonInfoTable.Instance.row(0).DeputeTimeMax / Minute;
        ConsumerTime.Text = Util.Fill("LOC_ITEM_QUEST_CONSUMERTIME", minutes) + Util._T("LOC_UI_COMMON_MINUTE");
        ItemIcon.Texture = ResourceManager.getItemIcon((uint)item.BasePropData.ID);
        ItemName.Text = Util._T(item.BasePropData.Name);
        ItemNumber.Text = Util.Fill("LOC_ITEM_QUEST_ITEMNUMBER", item.Number);
        // The handler captures questId, so it must be set on every Init. Otherwise the button
        // would send the quest of an earlier call.
        UseButton.Click.Set(() => this.Ask<DeputeQuestAck>(MessageId.ReqDeputeQuest, new ReqDeputeQuest { QuestId = (ulong)questId }, OnDeputeQuestAck));
        CloseButton.Click.Set(Close);
        Events.Of(ColliderButton).Click.Set(Close);
        Node.Active = true;
    }

    public void Close() => Node.Active = false;

    private void OnDeputeQuestAck(DeputeQuestAck reply)
    {
        // If the player no longer has the quest, the panel stays open and no clock is started.
        if (Player.GetQuestByUid((long)reply.QuestId) is not { } quest)
            return;
        quest.SetQuestStartTime();
        Close();
    }
}
