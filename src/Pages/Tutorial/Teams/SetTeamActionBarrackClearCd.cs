using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The row is only reported.</summary>
public sealed class SetTeamActionBarrackClearCd : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Report();
    }
}
