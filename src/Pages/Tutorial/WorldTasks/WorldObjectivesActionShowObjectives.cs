using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Frames the tasks until their page is left.</summary>
public sealed class WorldObjectivesActionShowObjectives : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (TutorialSystem.Instance.GetData("PageWorldObjectivesNew", "WorldObjectivesUIWidget")?.Get<Widget>() is { } tasks)
            Controller.QuadHint.Target = tasks;
        yield return Said();
    }
}
