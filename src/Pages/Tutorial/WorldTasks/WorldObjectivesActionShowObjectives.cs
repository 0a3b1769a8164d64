/*
 * Points the hint at the widget of the objectives for two seconds and then clears it, without
 * asking for a press.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Highlights the list of objectives for a short time.</summary>
public sealed class WorldObjectivesActionShowObjectives : GuideStep
{
    private const float Look = 2;

    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        // If the page hasn't registered the widget, the target is null and the step only waits.
        Controller.QuadHint.Target = TutorialSystem.Instance.GetData(PAGE_WORLD_EVENTS, DATA_WORLD_EVENTS_UI_WIDGET)?.Get<Widget>();
        yield return Wait.Seconds(Look);
        Controller.QuadHint.Target = null;
    }
}
