using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Into the town where the player's figure stands.</summary>
public class TutorialActionEnterCity : WayStep
{
    protected override IEnumerator<Wait> Guide() => EnterTown();
}
