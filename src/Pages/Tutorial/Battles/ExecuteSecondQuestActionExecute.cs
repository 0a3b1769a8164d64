using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>From the drawer of quests out to the bandits.</summary>
public sealed class ExecuteSecondQuestActionExecute : QuestBattleStep
{
    protected override bool SpeaksAtOnce => false;

    /// <summary>The line stands until he rides.</summary>
    protected override bool GoesOnByTap => false;

    protected override IEnumerator<Wait> Guide()
    {
        if (Bandits == null || HasMetBandits)
            yield break;
        Say();
        yield return RideToBandits();
    }
}
