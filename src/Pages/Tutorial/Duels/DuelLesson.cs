using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>A step over the screen of a duel, which waits for the guide before its heroes charge. It goes with the duel at the latest.</summary>
public abstract class DuelLesson : LessonStep
{
    protected const string Duel = Const.TutorialGuide.TYPE_BATTLE_VS;

    protected static void Charge() => TutorialSystem.Instance.SendEvent(Duel, Const.TutorialGuide.EVENT_BATTLE_VS_START, null);

    protected override void OnUpdate()
    {
        if (Player.IsInVS)
            base.OnUpdate();
        else
            IsBroken = true;
    }
}
