using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Pages.Quests;

/// <summary>How far a quest has come, as cards and rows show it: never beyond its target.</summary>
internal static class QuestProgress
{
    public static void Show(LocalQuestData quest, ProgressBar bar, Label number)
    {
        var target = quest.GetTarget();
        var progress = quest.CanSubmit() ? target : Math.Min(quest.GetProgress(), target);
        number.Text = $"{progress}/{target}";
        bar.Value = (float)progress / Math.Max(1, target);
    }
}
