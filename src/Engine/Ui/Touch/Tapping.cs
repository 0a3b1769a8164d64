using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Somebody who taps on and on at one spot. What comes up there he sees a moment later: until then his taps are meant for what stood there
/// before.
/// </summary>
internal sealed class Tapping
{
    /// <summary>Taps that follow each other so soon, and so near, belong to one tapping.</summary>
    private const double PauseSeconds = 2;
    private const float Reach = 50;

    /// <summary>Who hurries through what fills the screen looks up later, and a button may decide something.</summary>
    private const double HurryFactor = 2.5;

    private HitArea? hit;
    private Vector2 spot;
    private double hitAt = double.MinValue;
    private double deafAt = double.MinValue;

    /// <summary>So many of his last taps were on something that fills the screen.</summary>
    private int tapsAnywhere;

    /// <summary>So long he needs to see what is new.</summary>
    public double SecondsToSee { get; set; }

    /// <summary>Whether he can mean this object with a tap there.</summary>
    public bool Sees(Node? target, Vector2 place) =>
        !IsAt(place)
        || target?.Get<HitArea>() is not { } area
        || area == hit
        || area.ShownAt < hitAt
        || Time.RealNow - Math.Max(area.ShownAt, deafAt) >= SecondsFor(area);

    /// <summary>His tap has hit this object, or the world.</summary>
    public void Hit(Node? target, Vector2 place)
    {
        if (!IsAt(place))
            tapsAnywhere = 0;
        hit = target?.Get<HitArea>();
        tapsAnywhere = hit is { IsWholeScreen: true } ? tapsAnywhere + 1 : 0;
        spot = place;
        hitAt = Time.RealNow;
    }

    /// <summary>Nothing hears him: the next screen is on its way, and he taps on.</summary>
    public void HitNothing(Vector2 place)
    {
        if (IsAt(place))
            deafAt = Time.RealNow;
    }

    private double SecondsFor(HitArea area) => tapsAnywhere > 1 && !area.IsWholeScreen ? SecondsToSee * HurryFactor : SecondsToSee;

    private bool IsAt(Vector2 place) => Time.RealNow - Math.Max(hitAt, deafAt) < PauseSeconds && Vector2.Distance(place, spot) < Reach;
}
