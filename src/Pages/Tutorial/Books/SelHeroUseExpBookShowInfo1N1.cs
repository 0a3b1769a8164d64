using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Tells how far the hero is from his next level.</summary>
public sealed class SelHeroUseExpBookShowInfo1N1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Explain("PageHeroInfo", "HeroInfoExpborder");
    }
}
