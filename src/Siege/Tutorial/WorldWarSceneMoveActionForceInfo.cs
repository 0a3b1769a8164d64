/*
 * Runs as a coroutine that marks one button twice after Said() has finished, while DialogEnd keeps
 * the dialog object shown.
 */
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.SiegeField;

/// <summary>Explains the display that shows the forces of both sides, and then highlights it.</summary>
public sealed class WorldWarSceneMoveActionForceInfo : SiegeLesson
{
    private const float OnSeconds = 3;
    private const float OffSeconds = 0.5f;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Said();
        IsPatient = true;
        var figures = TutorialSystem.Instance.GetData(PAGE_WORLD_WAR_SCENE, DATA_WORLD_WAR_FORCES_BUTTON);
        Mark(figures);
        yield return Wait.Seconds(OnSeconds);
        // Without this gap the two marks would merge into one; the sequence lasts 3 + 0.5 + 3 =
        // 6.5 seconds.
        Mark(null);
        yield return Wait.Seconds(OffSeconds);
        Mark(figures);
        yield return Wait.Seconds(OnSeconds);
        Mark(null);
    }

    protected override void DialogEnd()
    {
        base.DialogEnd();
        // Must follow the base call, so that the dialog ends up shown whatever the base does to
        // it.
        Controller.DialogObject.ShowOrHide(true);
    }
}
