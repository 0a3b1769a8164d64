namespace Hufu.SiegeField;

/// <summary>
/// A sign that floats over the field. It says where it would like to stand, and in each frame all get their places together, the most
/// important first: one that would cover another takes a worse seat, and without any it gives way.
/// </summary>
public abstract class FieldSign : Component
{
    /// <summary>A better seat has to be free by so much more before a sign goes back to it. So none hops to and fro.</summary>
    private const float Calm = 8;

    /// <summary>What is seen less of beside the panels of the screen goes to another seat.</summary>
    private const float Readable = 0.5f;

    /// <summary>The share of its way to a new seat that it goes in a frame.</summary>
    private const float Pace = 0.3f;

    private const int Nowhere = -1;

    private static readonly List<FieldSign> running = [];
    private static readonly List<FieldSign> seen = [];
    private static readonly SignRoom room = new();

    /// <summary>How many signs never give way. They have the first places.</summary>
    private static int lasting;

    private Rank rank;
    private Vector2 wish;
    private Vector2 aside;
    private float alpha;
    private int seat;
    private int place;
    private bool isNew;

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

    /// <summary>It never gives way: its last seat is kept free for it.</summary>
    protected virtual bool Stays => false;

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
                seen.Add(sign);
            }
            else
            {
                sign.isNew = true;
                sign.Stand(Vector2.Zero, sign.seat, 0);
            }
        }

        seen.Sort(static (one, other) => ((int)one.rank, one.wish.Y, one.wish.X).CompareTo(((int)other.rank, other.wish.Y, other.wish.X)));
        lasting = 0;
        foreach (var sign in seen)
        {
            sign.place = sign.Stays ? room.Take(sign.AreaAt(sign.Seats - 1)) : Nowhere;
            lasting += sign.Stays ? 1 : 0;
        }

        foreach (var sign in seen)
            sign.Settle();
    }

    /// <summary>Where it would like to stand, in units of the screen. Null while its place is out of sight.</summary>
    protected abstract Vector2? FindWish();

    /// <summary>How far a seat is from there.</summary>
    protected virtual Vector2 WayTo(int seat) => Vector2.Zero;

    /// <summary>What it covers in a seat, around its place.</summary>
    protected abstract Rect AreaIn(int seat);

    /// <param name="alpha">0 when it has given way or is out of sight.</param>
    protected abstract void Stand(Vector2 place, int seat, float alpha);

    protected override void OnEnable()
    {
        isNew = true;
        running.Add(this);
    }

    protected override void OnDisable() => running.Remove(this);

    private void Settle()
    {
        var before = isNew ? 0 : seat;
        for (seat = 0; seat < Seats; seat++)
        {
            var area = AreaAt(seat);
            var gap = seat < before ? Calm : 0;
            if (room.IsFree(Rect.Around(area.Center, area.Size + new Vector2(gap)), place) && IsGood(area))
                break;
        }

        var hasSeat = seat < Seats || Stays;
        var taken = Math.Min(seat, Seats - 1);
        var visibility = 0f;
        if (hasSeat)
        {
            seat = taken;
            var area = AreaAt(taken);
            if (place == Nowhere)
                room.Take(area);
            else
                room.Change(place, area);
            visibility = Stays ? 1 : NameCover.Visibility(area);
        }

        var pace = isNew ? 1 : Pace;
        isNew = false;
        var rest = WayTo(taken) - aside;
        aside = rest.Length() < 1 ? WayTo(taken) : aside + rest * pace;
        alpha = MathF.Abs(visibility - alpha) < 0.02f ? visibility : float.Lerp(alpha, visibility, pace);
        Stand(Vector2.Round(wish + aside), taken, alpha);
    }

    /// <summary>
    /// It can be read there, and no marker lies below it, or it would seem to belong to that. Below its best seat there is only the
    /// marker of its own block.
    /// </summary>
    private bool IsGood(Rect area)
    {
        if (Stays)
            return true;
        var best = AreaAt(0);
        return NameCover.Visibility(area) > Readable && (area.Y <= best.Y || room.IsFree(area.Union(best), place, lasting));
    }

    private Rect AreaAt(int at)
    {
        var area = AreaIn(at);
        return Rect.Around(area.Center + wish + WayTo(at), area.Size);
    }
}
