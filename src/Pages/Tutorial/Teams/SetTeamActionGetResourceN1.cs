using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Reports the lesson as finished, so that the server gives the player the resources for training soldiers.</summary>
public sealed class SetTeamActionGetResourceN1 : GuideStep
{
    private const int Resources = 20000;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Report(Resources);
    }
}
