using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Explains the hero's experience and the next level.</summary>
public sealed class SelHeroUseExpBookShowInfo1N1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Explain(PAGE_HERO_INFO, DATA_HERO_INFO_EXP_BORDER);
    }
}
