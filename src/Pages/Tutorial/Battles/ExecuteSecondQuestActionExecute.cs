using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the list of quests to the bandits.</summary>
public sealed class ExecuteSecondQuestActionExecute : QuestBattleStep
{
    protected override bool SpeaksAtOnce => false;

    /// <summary>False, because a tap must not close the text. It stays until the player's figure starts to ride.</summary>
    protected override bool GoesOnByTap => false;

    protected override IEnumerator<Wait> Guide()
    {
        if (Bandits == null || HasMetBandits)
            yield break;
        Say();
        yield return RideToBandits();
    }
}
