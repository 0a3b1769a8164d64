using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player into the first battle. Puts the team's leader in the first position of the formation.</summary>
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
