using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Camp;

/// <summary>A cloud over the camp that drifts back and forth while its color changes.</summary>
public sealed class CampUICloud : Component
{
    /// <summary>Average speed of the cloud, in units per second.</summary>
    private const float Wind = 8;

    public Color ColorFrom;
    public Color ColorTo;
    public float ChangeTime;

    /// <summary>Distance that the cloud drifts to the right.</summary>
    public float Drift;

    protected override void OnWake()
    {
        Node.Get<Widget>()!.Color = ColorFrom;
        Swing(ColorTween.Begin(Node, ChangeTime, ColorTo));
        Swing(PositionTween.Begin(Node, Math.Abs(Drift) / Wind, Node.LocalPosition + new Vector3(Drift, 0, 0)));

        static void Swing(WidgetTween tween)
        {
            tween.Easing = Easing.InOut;
            tween.Loop = TweenLoop.PingPong;
        }
    }
}
