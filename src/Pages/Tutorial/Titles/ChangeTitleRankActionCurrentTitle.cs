using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.World;

namespace Hufu.Pages.Tutorial;


/// <summary>Tells about the office that the player has now, and brings him out of the city hall.</summary>
public sealed class ChangeTitleRankActionCurrentTitle : ChangeTitleRankActionCurrentTitleN1
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Wait.For(base.Guide());
        var back = When(WorldEventType.WORLD_EVENT_BACK_TO_CITY);
        LeaveBuilding();
        yield return back;
    }
}
