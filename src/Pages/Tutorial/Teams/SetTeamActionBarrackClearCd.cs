using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>A step in which the player has nothing to do. It only tells the server that the current section of the tutorial is finished.</summary>
public sealed class SetTeamActionBarrackClearCd : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Report();
    }
}
