/*
 * Highlights no button itself; the step lasts until the resource page reports that it has finished
 * opening, however the player gets there.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Waits until the player opens a resource point.</summary>
public sealed class CampAdvantureActionAdvanture2End : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        yield return When(PAGE_PLAYER_RESOURCE, EVENT_PLAYER_RESOURCE_SHOW_END);
    }
}
