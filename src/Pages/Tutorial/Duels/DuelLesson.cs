using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// A lesson that is shown on top of the screen of a duel. The heroes don't charge until the lesson allows it. If the duel ends first, the lesson ends
/// too.
/// </summary>
public abstract class DuelLesson : LessonStep
{
    protected const string Duel = Const.TutorialGuide.TYPE_BATTLE_VS;

    protected static void LetThemCharge() => Guiding.Tell(Duel, Const.TutorialGuide.EVENT_BATTLE_VS_START);

    protected override void OnUpdate()
    {
        if (VSLoading.IsOpen)
            base.OnUpdate();
        else
            IsBroken = true;
    }
}
