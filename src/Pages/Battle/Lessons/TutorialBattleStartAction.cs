using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Pauses the battle and explains what the player sees.</summary>
public sealed class TutorialBattleStartAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        Hold();
        yield return Said();
    }
}
