using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Pages.Quests;

/// <summary>Shows the progress of a quest on cards and rows.</summary>
internal static class QuestProgress
{
    public static void Show(LocalQuestData quest, ProgressBar bar, Label number)
    {
        number.Text = quest.ProgressText;
        bar.Value = (float)quest.ShownProgress / Math.Max(1, quest.GetTarget());
    }
}
