namespace Hufu.SiegeField;

/// <summary>A number that rises from the map and shows how many soldiers a force has just lost or gained.</summary>
public sealed class WorldWarSceneDamage : Component
{
    private const float Seconds = 3;
    private const float StartHeight = 5;
    private const float RiseSpeed = 5;

    /// <summary>
    /// Height of the area through which the number rises. If a button or a target marker is in this area, the number moves to the right.
    /// </summary>
    private const float Headroom = 90;

    private static readonly Color gain = new(0.66f, 0.95f, 0.55f);

    public Label Damage;

    private float left;
    private Color? loss;
    private bool isNew;

    public Vector3 Anchor { get; private set; }

    /// <summary>Starts to show a number.</summary>
    /// <param name="ground">The point on the field from which the number rises.</param>
    /// <param name="change">The number of soldiers, negative for losses.</param>
    internal void Show(Vector3 ground, int change)
    {
        loss ??= Damage.Color;
        Damage.Color = change > 0 ? gain : loss.Value;
        Anchor = ground + Vector3.UnitY * StartHeight;
        left = Seconds;
        isNew = true;
        Damage.Alpha = 1;
        Node.Active = true;
        Damage.Text = change > 0 ? $"+{change}" : $"{change}";
    }

    /// <summary>
    /// Moves the number to the right if it would cover a button or a target marker. Only the first call after <see cref="Show"/> has an effect.
    /// </summary>
    internal void BeginBesideOrders()
    {
        if (!isNew)
            return;
        isNew = false;
        var scale = Node.LocalScale.X;
        var size = new Vector2(Damage.PrintedWidth, Headroom) * scale;
        var corner = Node.LocalPosition.AsVector2() - Vector2.UnitX * size.X / 2;
        var way = FieldSign.WayPastOrders(new Rect(corner.X, corner.Y, size.X, size.Y));
        Damage.Node.LocalPosition = Damage.Node.LocalPosition with { X = way / scale };
    }

    protected override void OnUpdate()
    {
        left -= Time.Delta;
        Anchor += Vector3.UnitY * RiseSpeed * Time.Delta;
        Damage.Alpha = Math.Clamp(left, 0, 1);
        Node.Active = left > 0;
    }
}
