using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>Keeps taps from what lies below while the guide leads. Whoever taps on it is shown where he can tap.</summary>
public sealed class GuideCover : Component
{
    protected override void OnEnable() => UiInput.Touched += Answer;

    protected override void OnDisable() => UiInput.Touched -= Answer;

    private void Answer(Vector2 place)
    {
        if (UiInput.LastTouched == Node)
            Node.GetInParents<TutorialControllerBase>()?.CallToFinger();
    }
}
