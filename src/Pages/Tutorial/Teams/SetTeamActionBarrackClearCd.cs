using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>An empty step that only reports to the server that the player has completed the current table row of the guide.</summary>
public sealed class SetTeamActionBarrackClearCd : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Report();
    }
}
