using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Waits until the player looks at a resource point.</summary>
public sealed class CampAdvantureActionAdvanture2End : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        yield return When("PagePlayerResource", "on_player_resource_show_end");
    }
}
