using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The server gives the player the resources for their first soldiers.</summary>
public sealed class SetTeamActionGetResourceN1 : GuideStep
{
    private const int Resources = 20000;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Report(Resources);
    }
}
