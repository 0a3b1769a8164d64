using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Brings the player into the city of their camp, from any distance.</summary>
public sealed class TutorialActionGoCampCity : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (Player.CurrentCityId != Player.CampCityId)
            yield return Wait.For(RideTo(Player.CampCityId));
        yield return Wait.For(EnterTown());
    }
}
