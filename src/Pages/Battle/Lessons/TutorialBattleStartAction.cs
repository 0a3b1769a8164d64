using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Holds the battle and says what is to be seen.</summary>
public sealed class TutorialBattleStartAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        Hold();
        yield return Said();
    }
}
