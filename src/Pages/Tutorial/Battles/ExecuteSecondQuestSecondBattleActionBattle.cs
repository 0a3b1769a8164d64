using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Brings a player back into the second battle who has left it before its end.</summary>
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
