using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Requests the resources for the player's first soldiers from the server.</summary>
public sealed class SetTeamActionGetResourceN1 : GuideStep
{
    private const int Resources = 20000;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Report(Resources);
    }
}
