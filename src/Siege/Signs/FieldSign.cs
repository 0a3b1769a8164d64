namespace Hufu.SiegeField;

/// <summary>
/// Base class of the signs that float over the field. Each sign has a preferred position and a list of seats, which are offsets from it. In each
/// frame all signs are placed together, the most important first. A sign that would cover another one takes a worse seat, and is hidden if no seat is
/// free. Because armies move all the time, a sign keeps its seat as long as possible, and moves smoothly to a new one. If other signs are in the way,
/// it fades out and reappears at its new seat.
/// </summary>
public abstract class FieldSign : Component
{
    /// <summary>
    /// Extra space that must be free around a better seat before a sign returns to it. This keeps signs from jumping back and forth.
    /// </summary>
    private const float Calm = 8;

    /// <summary>A sign that is less visible than this next to the panels of the screen takes another seat.</summary>
    private const float Readable = 0.5f;

    /// <summary>
    /// Seconds for which a better seat must be free before a sign returns to it. Hidden signs only wait for <see cref="SecondsHidden"/>.
    /// </summary>
    private const float SecondsOfCalm = 2;
    private const float SecondsHidden = 0.4f;

    /// <summary>Seconds in which a sign covers half of the way to its seat.</summary>
    private const float HalfWay = 0.1f;

    /// <summary>Maximum speed on the way to a new seat, in units per second.</summary>
    private const float TopSpeed = 400;

    private const int Nowhere = -1;

    private static readonly List<FieldSign> running = [];
    private static readonly List<FieldSign> seen = [];
    private static readonly SignRoom room = new();

    /// <summary>Number of signs that are never hidden. Their space is reserved first.</summary>
    private static int lasting;

    private static int arrivals;

    private Rank rank;
    private bool isLasting;
    private Vector2 wish;
    private float alpha;
    private int seat;
    private int place;
    private float visibility;
    private bool isNew;

    /// <summary>
    /// Order in which the signs appeared. Among equally important signs the oldest is placed first, so that it doesn't lose its seat to a sign that
    /// only passes by.
    /// </summary>
    private int arrival;

    private float calm;

    protected enum Rank
    {
        Order,
        Own,
        BesideOwn,
        Force,
        Building,
        Bar,
    }

    protected abstract Rank Importance { get; }

    /// <summary>Number of seats that the sign can take. The first seat is the best.</summary>
    protected abstract int Seats { get; }

    /// <summary>Current offset from the preferred position.</summary>
    protected Vector2 Aside { get; private set; }

    /// <summary>The block that the sign describes; null if there is none, or if there is nothing to read.</summary>
    protected virtual int? BlockId => null;

    /// <summary>Whether the sign is never hidden. Its last seat is then reserved for it.</summary>
    protected virtual bool Stays => false;

    /// <summary>The area that the sign covers now, even while it moves to a seat.</summary>
    private Rect ShownArea => AreaAt(Math.Min(seat, Seats - 1), Aside);

    /// <summary>Returns the block that the sign at a point of the screen describes; null if there is no visible sign.</summary>
    internal static int? BlockAt(Vector2 point) =>
        seen.Find(sign => sign.BlockId != null && sign.alpha > Readable && sign.ShownArea.Contains(point))?.BlockId;

    /// <summary>Returns how far an area has to move to the right so that no sign of an order covers it.</summary>
    internal static float WayPastOrders(Rect area)
    {
        var way = 0f;
        foreach (var sign in seen)
        {
            if (sign.rank == Rank.Order && sign.ShownArea.Overlaps(area))
                way = Math.Max(way, sign.ShownArea.Right - area.X);
        }

        return way;
    }

    /// <summary>Places all active signs.</summary>
    internal static void SettleAll()
    {
        NameCover.Measure();
        room.Clear();
        seen.Clear();
        foreach (var sign in running)
        {
            if (sign.FindWish() is { } wish)
            {
                sign.wish = wish;
                sign.rank = sign.Importance;
                sign.isLasting = sign.Stays;
                if (sign.isNew)
                    sign.arrival = int.MaxValue;
                seen.Add(sign);
            }
            else
            {
                sign.isNew = true;
                sign.Stand(Vector2.Zero, sign.seat, 0);
            }
        }

        seen.Sort(static (one, other) =>
            ((int)one.rank, one.arrival, one.wish.Y, one.wish.X).CompareTo(((int)other.rank, other.arrival, other.wish.Y, other.wish.X)));
        lasting = 0;
        foreach (var sign in seen)
        {
            if (sign.isNew)
                sign.arrival = ++arrivals;
            sign.place = sign.isLasting ? room.Take(sign.AreaAt(sign.Seats - 1)) : Nowhere;
            lasting += sign.isLasting ? 1 : 0;
        }

        foreach (var sign in seen)
            sign.Settle();
        foreach (var sign in seen)
            sign.Go();
    }

    /// <summary>Returns the preferred position in screen units; null while it is out of sight.</summary>
    protected abstract Vector2? FindWish();

    /// <summary>Returns the offset of a seat from the preferred position.</summary>
    protected virtual Vector2 WayTo(int seat) => Vector2.Zero;

    /// <summary>Returns the area that the sign covers at a seat, relative to its position.</summary>
    protected abstract Rect AreaIn(int seat);

    /// <param name="alpha">0 if the sign is hidden or out of sight.</param>
    protected abstract void Stand(Vector2 place, int seat, float alpha);

    /// <summary>Returns the fraction of its way that a sign covers in the given time.</summary>
    protected static float ShareOfWay(float seconds) => 1 - MathF.Pow(0.5f, seconds / HalfWay);

    protected override void OnEnable()
    {
        isNew = true;
        running.Add(this);
    }

    protected override void OnDisable() => running.Remove(this);

    private void Settle()
    {
        seat = FindSeat();
        visibility = 0;
        if (seat == Seats && !isLasting)
            return;
        seat = Math.Min(seat, Seats - 1);
        var area = AreaAt(seat);
        if (place == Nowhere)
            room.Take(area);
        else
            room.Change(place, area);
        visibility = isLasting ? 1 : NameCover.Visibility(area);
    }

    /// <summary>Moves the sign towards its seat. This is done after all signs have got a seat.</summary>
    private void Go()
    {
        var share = isNew ? 1 : ShareOfWay(Time.RealDelta);
        var taken = Math.Min(seat, Seats - 1);
        var way = WayTo(taken);
        var rest = way - Aside;
        if (isNew || alpha == 0 || rest.Length() < 1)
            Aside = way;
        else if (alpha == 1 && IsWayFree(AreaAt(taken)))
            Aside += Vector2.Normalize(rest) * MathF.Min(rest.Length() * share, TopSpeed * Time.RealDelta);
        else
            visibility = 0;
        alpha = MathF.Abs(visibility - alpha) < 0.02f ? visibility : float.Lerp(alpha, visibility, share);
        isNew = false;
        Stand(Vector2.Round(wish + Aside), taken, alpha);
    }

    /// <summary>
    /// Returns whether no other sign is in the way. A sign that already covers this one is ignored, so that this one can move away from it.
    /// </summary>
    private bool IsWayFree(Rect to)
    {
        var from = ShownArea;
        var way = from.Union(to);
        foreach (var other in seen)
        {
            if (other != this && other.alpha > 0 && other.ShownArea.Overlaps(way) && !other.ShownArea.Overlaps(from))
                return false;
        }

        return true;
    }

    /// <summary>Returns the best free seat. A sign that already has a seat waits for a while before it takes a better one.</summary>
    private int FindSeat()
    {
        var before = isNew ? 0 : Math.Min(seat, Seats);
        var isHidden = before == Seats;
        var found = 0;
        while (found < Seats && !IsFree(found, found < before ? Calm : 0))
            found++;
        calm = found < before ? calm + Time.RealDelta : 0;
        var isCalm = calm >= (isHidden ? SecondsHidden : SecondsOfCalm);
        return found >= before || isCalm || (!isHidden && !IsFree(before, 0)) ? found : before;
    }

    private bool IsFree(int at, float gap)
    {
        var area = AreaAt(at);
        return room.IsFree(Rect.Around(area.Center, area.Size + new Vector2(gap)), place) && IsGood(area);
    }

    /// <summary>
    /// Returns whether the sign can be read in this area and no marker is below it, to which it would seem to belong. Below the best seat there is
    /// only the marker of the sign's own block. Signs next to the player's forces are needed now, so they can also be above other markers.
    /// </summary>
    private bool IsGood(Rect area)
    {
        if (isLasting)
            return true;
        var best = AreaAt(0);
        return NameCover.Visibility(area) > Readable && (area.Y <= best.Y || room.IsFree(area.Union(best), place, lasting) || rank == Rank.BesideOwn);
    }

    private Rect AreaAt(int at) => AreaAt(at, WayTo(at));

    private Rect AreaAt(int at, Vector2 aside)
    {
        var area = AreaIn(at);
        return Rect.Around(area.Center + wish + aside, area.Size);
    }
}
