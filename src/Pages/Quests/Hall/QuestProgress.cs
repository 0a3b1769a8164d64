using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Pages.Quests;

/// <summary>How far a quest has come, as cards and rows show it.</summary>
internal static class QuestProgress
{
    public static void Show(LocalQuestData quest, ProgressBar bar, Label number)
    {
        number.Text = quest.ProgressText;
        bar.Value = (float)quest.ShownProgress / Math.Max(1, quest.GetTarget());
    }
}
