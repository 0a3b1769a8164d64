using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Into the town of the camp's city, however far the ride.</summary>
public sealed class TutorialActionGoCampCity : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (Player.CurrentCityId != Player.CampCityId)
            yield return Wait.For(RideTo(Player.CampCityId));
        yield return Wait.For(EnterTown());
    }
}
