using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Frames the tasks until their page is left.</summary>
public sealed class WorldObjectivesActionShowObjectives : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (TutorialSystem.Instance.GetData(PAGE_WORLD_EVENTS, DATA_WORLD_EVENTS_UI_WIDGET)?.Get<Widget>() is { } tasks)
            Controller.QuadHint.Target = tasks;
        yield return Said();
    }
}
