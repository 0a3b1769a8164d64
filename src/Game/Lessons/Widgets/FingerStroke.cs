using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>Moves the finger repeatedly from one place to another, to show the player a swipe instead of a tap.</summary>
public sealed class FingerStroke : Component
{
    private const double GlideSeconds = 1.2;
    private const double RestSeconds = 0.5;

    private double begunAt;

    public Vector2 From { get; private set; }

    public Vector2 To { get; private set; }

    public void Show(Vector2 from, Vector2 to)
    {
        From = from;
        To = to;
        begunAt = Time.RealNow;
        Enabled = true;
        Node.Active = true;
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        var share = (float)Math.Min(1, (Time.RealNow - begunAt) % (GlideSeconds + RestSeconds) / GlideSeconds);
        Node.Position = new Vector3(Vector2.Lerp(From, To, Easing.InOutQuad.At(share)), 0);
    }
}
