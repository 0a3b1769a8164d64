using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Tells what he is good at.</summary>
public sealed class SelHeroUseExpBookShowInfo2N1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Explain("PageHeroInfo", "HeroInfoPropertyBorder");
    }
}
