using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>From the drawer of quests out to the bandits.</summary>
public sealed class ExecuteSecondQuestActionExecute : QuestBattleStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (Bandits != null && !IsUp(InfoPage))
            yield return RideToBandits();
    }
}
