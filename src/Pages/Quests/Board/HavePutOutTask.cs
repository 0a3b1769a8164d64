/*
 * Binds one accepted quest to the card and its buttons. InitTitle stores the quest's id and
 * InitTaskName fills in the rest, so both must be called for the same quest before a button is
 * used. The finish button looks the quest up again by that id, then opens the collection page or
 * submits the quest to the server.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using QuestType = NetMsg.QuestType;

namespace Hufu.Pages.Quests;

/// <summary>
/// A wide card for a quest that the player has accepted. Shows the quest's city, time limit, target and progress, and a button to continue or finish
/// the quest.
/// </summary>
public sealed class HavePutOutTask : Component
{
    public Label LeftTaskTitleName;
    public Label LeftTitleRequest;
    public Image TextureBottom;
    public Label CityLabel;
    public Label TimeLabel;
    public Label TargetLabel;
    public Label ProgressLabel;
    public Button ExcuteButton;
    public Button FinishButton;

    private long questId;

    public void InitTitle(TitleTitleData title, long uid)
    {
        questId = uid;
        LeftTitleRequest.Text = $"[dbbf6b]{Util._T("LOC_UI_HAVEPUTOUTTASK_REQUIREMENTS")}[-]{Util._T(title.TitleName)}";
    }

    public void InitTaskName(QuestQuestData row, bool showFinish, LocalQuestData quest)
    {
        // A negative value is shown as the text for no time, while 0 is still formatted as a
        // countdown.
        var left = quest.mLeftTime(isDeputed: false);
        LeftTaskTitleName.Text = Util._T(row.Name);
        TextureBottom.Texture = ResourceManager.getQuestPaint(row.SubType);
        CityLabel.Text = Util._T("LOC_UI_HAVEPUTOUTTASK_CITY") + quest.GetCityString();
        TimeLabel.Text = Util._T("LOC_UI_HAVEPUTOUTTASK_LIMIT_TIME")
            + (left < 0 ? Util._T("LOC_UI_COMMON_NOTHING_TIME") : Util.ConvertSecondToCdTime(left, showHour: false, showSecond: true));
        TargetLabel.Text = Util._T("LOC_UI_HAVEPUTOUTTASK_TARGET") + quest.GetTargetString();
        ProgressLabel.Text = Util._T("LOC_UI_FONT_SANS_PROGRESS_TITLE") + quest.GetProgressString();
        FinishButton.Node.Active = showFinish;
        ExcuteButton.Node.Active = !showFinish;
        FinishButton.Click.Set(OnClickFinishButton);
        ExcuteButton.Click.Set(() => OnClickExcuteButton(quest));
    }

    private void OnClickExcuteButton(LocalQuestData quest)
    {
        // If the quest asks for an item and Lack returns null, continuing means finishing at once.
        // Otherwise the player is sent off to work on the quest.
        if (quest.QuestData?.HandInItem is { } goods && QuestErrands.Lack(goods) == null)
            OnClickFinishButton();
        else
            CityHall.LeaveFor(questId);
    }

    private void OnClickFinishButton()
    {
        // The quest may have left the player's list since the card was filled; the click then does
        // nothing.
        if (Player.GetQuestByUid(questId) is not { } quest)
            return;
        // A collection that can't be submitted yet opens on its reward tab, and no request is
        // sent.
        if (quest.QuestType == QuestType.Collection && !quest.CanSubmit())
            CityHall.OpenCollection(quest, isRewardTab: true);
        else
            this.Ask(MessageId.ReqSubmitQuest, new ReqSubmitQuest { QuestId = (ulong)questId }, static () => CityHall.TellOfChange());
    }
}
