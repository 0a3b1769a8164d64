namespace Hufu.SiegeField;

/// <summary>A number that rises from a block after an attack, or when new soldiers join a force there.</summary>
public sealed class WorldWarSceneDamage : Component
{
    private const float Seconds = 3;
    private const float StartHeight = 5;
    private const float RiseSpeed = 5;

    /// <summary>Height that the number needs, including its movement.</summary>
    private const float Headroom = 90;

    private static readonly Color gain = new(0.66f, 0.95f, 0.55f);

    public Label Damage;

    private float left;
    private Color? loss;
    private bool isNew;

    public Vector3 Anchor { get; private set; }

    /// <param name="ground">The point where the number starts.</param>
    /// <param name="change">Negative for losses.</param>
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

    /// <summary>Moves a new number aside if the target of an order or the portrait that the player drags would cover it.</summary>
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
