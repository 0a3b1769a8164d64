using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Tells about the tasks while they are framed.</summary>
public sealed class WorldObjectivesActionShowObjectives : GuideStep
{
    private const double LeastSeconds = 2;

    protected override IEnumerator<Wait> Guide()
    {
        if (TutorialSystem.Instance.GetData("PageWorldObjectivesNew", "WorldObjectivesUIWidget")?.Get<Widget>() is { } tasks)
            Controller.QuadHint.Target = tasks;
        yield return Wait.Seconds(LeastSeconds);
        yield return Said();
        Controller.QuadHint.Target = null;
    }
}
