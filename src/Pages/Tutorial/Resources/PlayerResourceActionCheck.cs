using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Moves the camera to the player's first resource point and opens its page.</summary>
public sealed class PlayerResourceActionCheck : GuideStep
{
    /// <summary>Seconds for which the resource point stays visible before its page opens above it.</summary>
    private const double Look = 0.5;

    internal static WorldResource? FirstPoint => WorldResourceManager.Instance?.GetWorldResource(true).Values.FirstOrDefault();

    protected override IEnumerator<Wait> Guide()
    {
        if (IsThere(PAGE_PLAYER_RESOURCE, DATA_PLAYER_RESOURCE_UI_IS_SHOWED))
            yield break;
        if (FirstPoint is not { } point)
        {
            yield return Report();
            yield break;
        }

        WorldCameraController.Instance?.FocusToPosition(point.Node.Position);
        var shown = When(PAGE_PLAYER_RESOURCE, EVENT_PLAYER_RESOURCE_SHOW_END);
        yield return Wait.Seconds(Look);
        MenuManager.Instance.showPage(PAGE_PLAYER_RESOURCE, point.ResourceId);
        yield return shown;
    }
}
