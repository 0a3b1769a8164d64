namespace Hufu.SiegeField;

/// <summary>The number that rises from a block after a blow.</summary>
public sealed class WorldWarSceneDamage : Component
{
    private const float Seconds = 3;
    private const float StartHeight = 5;
    private const float RiseSpeed = 5;

    public Label Damage;

    private float left;

    public Vector3 Anchor { get; private set; }

    internal void Show(Vector3 ground, int amount)
    {
        Anchor = ground + Vector3.UnitY * StartHeight;
        left = Seconds;
        Damage.Alpha = 1;
        Node.Active = true;
        Damage.Text = $"-{amount}";
    }

    protected override void OnUpdate()
    {
        left -= Time.Delta;
        Anchor += Vector3.UnitY * RiseSpeed * Time.Delta;
        Damage.Alpha = Math.Clamp(left, 0, 1);
        Node.Active = left > 0;
    }
}
