using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Back from the feasts, with a word on the way.</summary>
public sealed class TutorialFeastEnd : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Press("PageTavernFeastUI", "on_city_feast_back_btn", "on_city_feast_click_back_btn");
    }
}
