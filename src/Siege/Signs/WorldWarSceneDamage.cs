namespace Hufu.SiegeField;

/// <summary>The number that rises from a block after a blow, or when fresh soldiers join a force there.</summary>
public sealed class WorldWarSceneDamage : Component
{
    private const float Seconds = 3;
    private const float StartHeight = 5;
    private const float RiseSpeed = 5;

    private static readonly Color gain = new(0.66f, 0.95f, 0.55f);

    public Label Damage;

    private float left;
    private Color? loss;

    public Vector3 Anchor { get; private set; }

    /// <param name="ground">Where it rises.</param>
    /// <param name="change">Below 0 for losses.</param>
    internal void Show(Vector3 ground, int change)
    {
        loss ??= Damage.Color;
        Damage.Color = change > 0 ? gain : loss.Value;
        Anchor = ground + Vector3.UnitY * StartHeight;
        left = Seconds;
        Damage.Alpha = 1;
        Node.Active = true;
        Damage.Text = change > 0 ? $"+{change}" : $"{change}";
    }

    protected override void OnUpdate()
    {
        left -= Time.Delta;
        Anchor += Vector3.UnitY * RiseSpeed * Time.Delta;
        Damage.Alpha = Math.Clamp(left, 0, 1);
        Node.Active = left > 0;
    }
}
