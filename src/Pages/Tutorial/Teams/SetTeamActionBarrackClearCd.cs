using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Only reports the guide's row as done.</summary>
public sealed class SetTeamActionBarrackClearCd : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Report();
    }
}
