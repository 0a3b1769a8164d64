using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Somebody who taps on and on at one spot. What comes up there, or behind the thing that he taps on, he sees a moment later: until then
/// his taps are meant for what stood there before.
/// </summary>
internal sealed class Tapping
{
    /// <summary>Taps that follow each other so soon, and so near, belong to one tapping.</summary>
    private const double PauseSeconds = 2;
    private const float Reach = 50;

    /// <summary>Who hurries through something that takes several taps looks up later, and a button may decide something.</summary>
    private const double HurryFactor = 2.5;

    private HitArea? hit;
    private Panel? ground;
    private Vector2 spot;
    private double hitAt = double.MinValue;
    private double deafAt = double.MinValue;
    private bool isHurried;

    /// <summary>So long he needs to see what is new.</summary>
    public double SecondsToSee { get; set; }

    /// <summary>Whether he can mean this object with a tap there.</summary>
    public bool Sees(Node? target, Vector2 place) =>
        !IsAt(place)
        || target?.Get<HitArea>() is not { } area
        || area == hit
        || NewSince(area) is not { } since
        || Time.RealNow - Math.Max(since, deafAt) >= SecondsToSee * (isHurried && !area.IsWholeScreen ? HurryFactor : 1);

    /// <summary>His tap has hit this object, or the world.</summary>
    public void Hit(Node? target, Vector2 place)
    {
        var area = target?.Get<HitArea>();
        isHurried = area != null && area == hit && IsAt(place);
        hit = area;
        ground = target?.GetInParents<Panel>();
        spot = place;
        hitAt = Time.RealNow;
    }

    /// <summary>Nothing hears him: the next screen is on its way, and he taps on.</summary>
    public void HitNothing(Vector2 place)
    {
        if (IsAt(place))
            deafAt = Time.RealNow;
    }

    private bool IsAt(Vector2 place) => Time.RealNow - Math.Max(hitAt, deafAt) < PauseSeconds && Vector2.Distance(place, spot) < Reach;

    /// <summary>Since when he could see it; null for what he knew before.</summary>
    private double? NewSince(HitArea area)
    {
        if (area.ShownAt >= hitAt)
            return area.ShownAt;
        var hasComeUpBehind = hit != null && hit.GoneAt >= hitAt && area.ShownAt > hit.ShownAt && area.Node.GetInParents<Panel>() != ground;
        return hasComeUpBehind ? hit!.GoneAt : null;
    }
}
