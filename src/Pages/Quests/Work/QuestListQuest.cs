/*
 * Shows one quest in the building's quest list; init fills it and can be called again for another
 * quest.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.Quests;

public sealed class QuestListQuest : Component
{
    public Image QuestPaint;
    public Label Title;
    public Label DescLabel;
    public ProgressBar BarValue;
    public Label BarLabel;
    public Button FinishButton;

    /// <summary>
    /// Read by the list when the finish button is clicked, to look the quest up again.
    /// </summary>
    public long QuestUid { get; private set; }

    public void init(LocalQuestData quest)
    {
        QuestUid = quest.UID;
        Title.Text = quest.Name;
        DescLabel.Text = quest.GetTargetString();
        QuestProgress.Show(quest, BarValue, BarLabel);
        QuestPaint.Texture = ResourceManager.getQuestPaint(quest.Row?.SubType ?? default);
    }
}
