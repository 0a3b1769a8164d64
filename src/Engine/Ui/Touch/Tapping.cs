using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Decides which taps to ignore while a player taps repeatedly at the same spot. When a new node appears there, the player needs a moment to notice
/// it. Taps during this moment were meant for the previous node.
/// </summary>
internal sealed class Tapping
{
    /// <summary>
    /// A tap counts as a repetition of the previous one if it follows within this number of seconds, at a distance of at most <see cref="Reach"/>.
    /// </summary>
    private const double PauseSeconds = 2;
    private const float Reach = 50;

    /// <summary>
    /// After several taps on nodes that fill the screen, <see cref="SecondsToSee"/> is multiplied by this. Players who tap quickly through such pages
    /// need longer to notice that a button has appeared, and tapping it by accident may have important effects.
    /// </summary>
    private const double HurryFactor = 2.5;

    private HitArea? hit;
    private Vector2 spot;
    private double hitAt = double.MinValue;
    private double deafAt = double.MinValue;

    /// <summary>Number of consecutive taps on nodes that fill the screen.</summary>
    private int tapsAnywhere;

    /// <summary>Seconds that a player needs to notice a node that has just appeared. Earlier taps can't be meant for this node.</summary>
    public double SecondsToSee { get; set; }

    /// <summary>
    /// Returns whether the player has had enough time to see the node before a tap at this position. Otherwise the tap can't be meant for the node.
    /// </summary>
    public bool Sees(Node? target, Vector2 place) =>
        !IsAt(place)
        || target?.Get<HitArea>() is not { } area
        || area == hit
        || area.ShownAt < hitAt
        || Time.RealNow - Math.Max(area.ShownAt, deafAt) >= SecondsFor(area);

    /// <summary>Records a tap that has hit a node, or the world if the target is null.</summary>
    public void Hit(Node? target, Vector2 place)
    {
        if (!IsAt(place))
            tapsAnywhere = 0;
        hit = target?.Get<HitArea>();
        tapsAnywhere = hit is { IsWholeScreen: true } ? tapsAnywhere + 1 : 0;
        spot = place;
        hitAt = Time.RealNow;
    }

    /// <summary>Records a tap that was ignored, for example because the next screen is loading.</summary>
    public void HitNothing(Vector2 place)
    {
        if (IsAt(place))
            deafAt = Time.RealNow;
    }

    private double SecondsFor(HitArea area) => tapsAnywhere > 1 && !area.IsWholeScreen ? SecondsToSee * HurryFactor : SecondsToSee;

    private bool IsAt(Vector2 place) => Time.RealNow - Math.Max(hitAt, deafAt) < PauseSeconds && Vector2.Distance(place, spot) < Reach;
}
