using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Brings the player back to the second battle if they left it before the end.</summary>
public sealed class ExecuteSecondQuestSecondBattleActionBattle : QuestBattleStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (Bandits == null)
        {
            yield return Report();
            yield break;
        }

        yield return Muster();
        yield return PressIntoBattle(TeamPage, StartButton, Started);
    }
}
