using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Detects accidental taps, so that they can be ignored. If a player taps repeatedly at the same spot and a new node appears there, the next tap was
/// probably meant for the previous node. A node also counts as new if it was covered by a page that has just closed.
/// </summary>
internal sealed class Tapping
{
    /// <summary>
    /// A tap counts as a repetition of the previous one if it follows within this number of seconds, at a distance of at most <see cref="Reach"/>.
    /// </summary>
    private const double PauseSeconds = 2;
    private const float Reach = 50;

    /// <summary>
    /// Players who tap quickly through a story need more time to notice a new button. For them, <see cref="SecondsToSee"/> is multiplied by this
    /// number.
    /// </summary>
    private const double HurryFactor = 2.5;

    private HitArea? hit;
    private Panel? panel;
    private Vector2 spot;
    private double hitAt = double.MinValue;
    private double deafAt = double.MinValue;

    /// <summary>
    /// Number of quick taps in a row at the same spot, all on nodes that cover the whole screen. For example, players tap like this to continue a
    /// story. They could then hit a new button by accident. So after two such taps, a button that appears at this spot ignores taps for a longer
    /// time. See <see cref="HurryFactor"/>.
    /// </summary>
    private int tapsAnywhere;

    /// <summary>
    /// How long a player needs to notice a new node, in seconds. If the player taps repeatedly at one spot, a node that appears there ignores taps
    /// for at least this time.
    /// </summary>
    public double SecondsToSee { get; set; }

    /// <summary>
    /// Returns whether to accept a tap on the node. Returns false if the player has just tapped the same spot and the node only appeared after that
    /// tap. The player probably hasn't noticed the new node yet.
    /// </summary>
    public bool Sees(Node? target, Vector2 place)
    {
        if (!IsAt(place) || target?.Get<HitArea>() is not { } area || area == hit)
            return true;
        var appearedAt = AppearedAt(area);
        return appearedAt < hitAt || Time.RealNow - Math.Max(appearedAt, deafAt) >= SecondsFor(area);
    }

    /// <summary>Records a tap that has hit a node, or the world if the target is null.</summary>
    public void Hit(Node? target, Vector2 place)
    {
        if (!IsAt(place))
            tapsAnywhere = 0;
        hit = target?.Get<HitArea>();
        panel = target?.GetInParents<Panel>();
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

    /// <summary>Returns when the area appeared, or when the page that was tapped last closed and uncovered it.</summary>
    private double AppearedAt(HitArea area)
    {
        var wasCovered = hit is { IsRunning: false } && panel != area.Node.GetInParents<Panel>();
        return wasCovered ? Math.Max(area.ShownAt, hit!.HiddenAt) : area.ShownAt;
    }

    private double SecondsFor(HitArea area) => tapsAnywhere > 1 && !area.IsWholeScreen ? SecondsToSee * HurryFactor : SecondsToSee;

    private bool IsAt(Vector2 place) => Time.RealNow - Math.Max(hitAt, deafAt) < PauseSeconds && Vector2.Distance(place, spot) < Reach;
}
