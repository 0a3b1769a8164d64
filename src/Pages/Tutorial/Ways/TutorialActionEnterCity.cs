using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player into the city where their figure is.</summary>
public class TutorialActionEnterCity : WayStep
{
    protected override IEnumerator<Wait> Guide() => EnterTown();
}
