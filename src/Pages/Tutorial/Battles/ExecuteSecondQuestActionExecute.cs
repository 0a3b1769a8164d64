using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>From the drawer of quests out to the bandits.</summary>
public sealed class ExecuteSecondQuestActionExecute : QuestBattleStep
{
    /// <summary>Whoever has beaten them needn't hear of them.</summary>
    protected override bool SpeaksAtOnce => Bandits != null;

    protected override IEnumerator<Wait> Guide()
    {
        if (Bandits != null && !HasMetBandits)
            yield return RideToBandits();
    }
}
