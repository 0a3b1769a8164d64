using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Points out the attributes of the hero whose page is open.</summary>
public sealed class SelHeroUseExpBookShowInfo2N1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Explain(PAGE_HERO_INFO, DATA_HERO_INFO_PROPERTY_BORDER);
    }
}
