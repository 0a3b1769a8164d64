using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>From the camp to the list of adventures.</summary>
public sealed class TutorialEnterAdvN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp("PageAdvantureUI"))
            yield break;
        yield return Press("PageCamp", "campAdvButton", When("PageAdvantureUI", "on_adv_panel_show_end"));
    }
}
