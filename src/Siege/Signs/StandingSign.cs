namespace Hufu.SiegeField;

/// <summary>Reserves an area for something that other code shows, such as the target of an order. All other signs stay clear of this area.</summary>
public sealed class StandingSign : FieldSign
{
    public Vector2 Size { get; set; }

    protected override Rank Importance => Rank.Order;

    protected override int Seats => 1;

    protected override bool Stays => true;

    protected override Vector2? FindWish() => Node.World.Translation.AsVector2();

    protected override Rect AreaIn(int seat) => Rect.Around(Vector2.Zero, Size);

    protected override void Stand(Vector2 place, int seat, float alpha)
    {
    }
}
