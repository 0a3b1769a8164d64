namespace Hufu.SiegeField;

/// <summary>
/// A sign that floats over the field. It says where it would like to stand, and in each frame all get their places together, the most
/// important first: one that would cover another takes a worse seat, and without any it gives way. Armies move all the time, so whoever
/// has a seat keeps it while he can, and goes to another without a jump. Where others stand in his way he fades, and comes up there.
/// </summary>
public abstract class FieldSign : Component
{
    /// <summary>A better seat has to be free by so much more before a sign goes back to it. So none hops to and fro.</summary>
    private const float Calm = 8;

    /// <summary>What is seen less of beside the panels of the screen goes to another seat.</summary>
    private const float Readable = 0.5f;

    /// <summary>So long it has to be free too.</summary>
    private const float SecondsOfCalm = 2;
    private const float SecondsHidden = 0.4f;

    /// <summary>In so many seconds a sign goes half of its way to where it belongs.</summary>
    private const float HalfWay = 0.1f;

    /// <summary>But to a new seat no faster than this, in units a second.</summary>
    private const float TopSpeed = 400;

    private const int Nowhere = -1;

    private static readonly List<FieldSign> running = [];
    private static readonly List<FieldSign> seen = [];
    private static readonly SignRoom room = new();

    /// <summary>How many signs never give way. They have the first places.</summary>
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

    /// <summary>Among equals whoever came first is asked first, so that nobody loses his seat to one who only passes by.</summary>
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

    /// <summary>How many seats it can take, the best first.</summary>
    protected abstract int Seats { get; }

    /// <summary>How far it stands from where it would like to.</summary>
    protected Vector2 Aside { get; private set; }

    /// <summary>The block of which it tells; null without one, and while there is nothing to read.</summary>
    protected virtual int? BlockId => null;

    /// <summary>It never gives way: its last seat is kept free for it.</summary>
    protected virtual bool Stays => false;

    /// <summary>What it covers now, also on its way to a seat.</summary>
    private Rect ShownArea => AreaAt(Math.Min(seat, Seats - 1), Aside);

    /// <summary>The block of which the sign at a point of the screen tells; null where none is seen.</summary>
    internal static int? BlockAt(Vector2 point) =>
        seen.Find(sign => sign.BlockId != null && sign.alpha > Readable && sign.ShownArea.Contains(point))?.BlockId;

    /// <summary>How far to the right something has to go so that no sign of an order lies over it.</summary>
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

    /// <summary>Gives all signs that are up their places.</summary>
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

    /// <summary>Where it would like to stand, in units of the screen. Null while its place is out of sight.</summary>
    protected abstract Vector2? FindWish();

    /// <summary>How far a seat is from there.</summary>
    protected virtual Vector2 WayTo(int seat) => Vector2.Zero;

    /// <summary>What it covers in a seat, around its place.</summary>
    protected abstract Rect AreaIn(int seat);

    /// <param name="alpha">0 when it has given way or is out of sight.</param>
    protected abstract void Stand(Vector2 place, int seat, float alpha);

    /// <summary>How much of its way a sign goes in so many seconds.</summary>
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

    /// <summary>Towards its seat, when all have theirs.</summary>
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

    /// <summary>Whether it meets no other on its way. From one that has come over it already it gets away.</summary>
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

    /// <summary>The best free seat; a sign that has one waits a while before it takes a better one.</summary>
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
    /// It can be read there, and no marker lies below it, or it would seem to belong to that. Below its best seat there is only the
    /// marker of its own block. What lies beside the player's forces is needed now, and may stand above other markers too.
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
