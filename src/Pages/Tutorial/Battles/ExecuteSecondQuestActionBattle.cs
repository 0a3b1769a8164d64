using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Into the first battle, in which the leader's legion stands on the first place.</summary>
public sealed class ExecuteSecondQuestActionBattle : QuestBattleStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (Bandits == null)
        {
            yield return Report();
            yield break;
        }

        yield return Muster();
        yield return PressIntoBattle(TeamPage, StartButton, Started, static () =>
        {
            Player.GetOrAddBattleSceneFormation(Player.CurrentFormation).Positions[0] = 0;
            Player.SaveBattleConfigData();
        });
    }
}
