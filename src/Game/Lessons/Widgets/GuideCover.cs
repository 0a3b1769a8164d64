using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>Keeps taps from what lies below while the guide leads. Whoever taps on it is shown where he can tap.</summary>
public sealed class GuideCover : Component
{
    protected override void OnWake() => Events.Of(Node).Press.Add(isDown =>
    {
        if (isDown)
            Node.GetInParents<TutorialControllerBase>()?.CallToFinger();
    });
}
