namespace Hufu.SiegeField;

/// <summary>
/// Base class of the signs that float over the field of a siege, such as the markers of forces. The signs are placed so that they don't cover each
/// other.
/// </summary>
/// <remarks>Each sign has several possible positions, called seats. A sign takes the best seat that is free. Important signs choose first. If no seat
/// is free, the sign is usually hidden. Signs rarely change their seats, so that they don't jump around while armies move.</remarks>
public abstract class FieldSign : Component
{
    /// <summary>
    /// A sign only moves to a better position if the free space there is wider and higher than the sign by this amount. In a smaller space, the next
    /// small movement of another sign would push the sign away again.
    /// </summary>
    private const float Calm = 8;

    /// <summary>
    /// Signs with a lower opacity than this are too faint to read. 0 is invisible, 1 is opaque. Signs become fainter near the panels of the screen. A
    /// sign that would be too faint moves to another position. If there is no other position, the sign is hidden. Signs that always stay visible (see
    /// <see cref="Stays"/>) don't become fainter.
    /// </summary>
    private const float Readable = 0.5f;

    /// <summary>
    /// Number of seconds for which a better position must be free before a sign moves there. Without this delay, signs would jump back and forth.
    /// Hidden signs use the shorter delay <see cref="SecondsHidden"/>. A sign whose own position is no longer free moves at once.
    /// </summary>
    private const float SecondsOfCalm = 2;
    private const float SecondsHidden = 0.4f;

    /// <summary>When a sign moves to a new position, it travels half of the remaining distance in this many seconds.</summary>
    private const float HalfWay = 0.1f;

    /// <summary>Maximum speed at which a sign glides from one of its possible positions to another, in screen units per second.</summary>
    private const float TopSpeed = 400;

    private const int Nowhere = -1;

    private static readonly List<FieldSign> running = [];
    private static readonly List<FieldSign> seen = [];
    private static readonly SignRoom room = new();

    /// <summary>
    /// Number of signs on the screen that always stay visible, even if they overlap other signs. <see cref="room"/> lists the areas of these signs
    /// first, so <see cref="IsGood"/> can ignore all other signs by looking only at this many areas.
    /// </summary>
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
    /// Signs that appeared earlier have lower numbers. Among equally important signs, the sign with the lowest number chooses its position first.
    /// This way, a new sign doesn't push an older sign away.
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

    /// <summary>Number of possible positions of the sign. The sign prefers the first one, then the second, and so on.</summary>
    protected abstract int Seats { get; }

    /// <summary>Current offset of the sign from its preferred position.</summary>
    protected Vector2 Aside { get; private set; }

    /// <summary>Id of the block that the sign describes. A tap on the sign selects this block. Null if there is no such block.</summary>
    protected virtual int? BlockId => null;

    /// <summary>
    /// Whether the sign stays visible even if it overlaps other signs. If this is false, the sign is hidden when there is no free space for it.
    /// </summary>
    protected virtual bool Stays => false;

    /// <summary>The area of the screen that the sign covers at the moment.</summary>
    private Rect ShownArea => AreaAt(Math.Min(seat, Seats - 1), Aside);

    /// <summary>Returns the id of the block whose sign is visible at the given point of the screen. Null if there is no sign.</summary>
    internal static int? BlockAt(Vector2 point) =>
        seen.Find(sign => sign.BlockId != null && sign.alpha > Readable && sign.ShownArea.Contains(point))?.BlockId;

    /// <summary>Returns how far an area must move to the right so that it doesn't cover a button or a target marker.</summary>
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

    /// <summary>Chooses a place on the screen for each sign, and moves the signs towards their places. Call this once per frame.</summary>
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

    /// <summary>
    /// Returns the preferred position of the sign, in screen units. Returns null if the sign has nothing to show or is outside the screen.
    /// </summary>
    protected abstract Vector2? FindWish();

    /// <summary>Returns the distance and direction from the sign's preferred position to one of its possible positions.</summary>
    /// <param name="seat">Number of the possible position, from 0.</param>
    protected virtual Vector2 WayTo(int seat) => Vector2.Zero;

    /// <summary>Returns the area that the sign covers at one of its possible positions. The area is relative to this position.</summary>
    /// <param name="seat">Number of the possible position, from 0.</param>
    protected abstract Rect AreaIn(int seat);

    /// <summary>Updates the sign's place on the screen, its look and its opacity. Called once per frame.</summary>
    /// <param name="place">The sign's new place, in screen units.</param>
    /// <param name="seat">Which of its possible positions the sign has chosen, counted from 0. Some signs look different at each position.</param>
    /// <param name="alpha">Opacity of the sign, from 0 (hidden) to 1.</param>
    protected abstract void Stand(Vector2 place, int seat, float alpha);

    /// <summary>Returns how far a sign moves in the given time, as a fraction of the distance to its target.</summary>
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

    /// <summary>Moves the sign towards its new position, and fades it in or out. Call this after all signs have chosen their new positions.</summary>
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

    /// <summary>Returns whether the sign can glide to an area without moving over other signs. Signs that it already overlaps are ignored.</summary>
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

    /// <summary>Returns the number of the position that the sign should take, from 0. If no position is free, returns <see cref="Seats"/>.</summary>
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

    private bool IsGood(Rect area)
    {
        if (isLasting)
            return true;
        var isReadable = NameCover.Visibility(area) > Readable;
        if (!isReadable || rank == Rank.BesideOwn)
            return isReadable;

        // A sign may move up to find free space, but not past a sign that always stays visible. Otherwise, one sign would be above the other, and
        // players would think that both belong to the same block.
        var best = AreaAt(0);
        return area.Y <= best.Y || room.IsFree(area.Union(best), place, lasting);
    }

    private Rect AreaAt(int at) => AreaAt(at, WayTo(at));

    private Rect AreaAt(int at, Vector2 aside)
    {
        var area = AreaIn(at);
        return Rect.Around(area.Center + wish + aside, area.Size);
    }
}
