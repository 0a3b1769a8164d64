namespace Hufu.SiegeField;

/// <summary>
/// An invisible sign that keeps an area free, for example for a button. Other signs, such as the markers of forces, avoid this area.
/// </summary>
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
