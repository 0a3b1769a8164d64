using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Decides which taps to ignore while a player taps repeatedly at the same spot. Taps just after a new node has appeared there are ignored, because
/// they were meant for the previous node.
/// </summary>
internal sealed class Tapping
{
    /// <summary>
    /// A tap counts as a repetition of the previous one if it follows within this number of seconds, at a distance of at most <see cref="Reach"/>.
    /// </summary>
    private const double PauseSeconds = 2;
    private const float Reach = 50;

    /// <summary>
    /// Multiplies <see cref="SecondsToSee"/> for players who tap quickly through a story, because they need more time to notice a new button.
    /// </summary>
    private const double HurryFactor = 2.5;

    private HitArea? hit;
    private Vector2 spot;
    private double hitAt = double.MinValue;
    private double deafAt = double.MinValue;

    /// <summary>How many times in a row the player has tapped a node that covers the whole screen.</summary>
    private int tapsAnywhere;

    /// <summary>Seconds that a player needs to notice a node that has just appeared. Earlier taps can't be meant for this node.</summary>
    public double SecondsToSee { get; set; }

    /// <summary>
    /// Returns whether a tap at this position is meant for the node. Returns false if the player is tapping repeatedly at this position and the node
    /// has only just appeared there.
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
