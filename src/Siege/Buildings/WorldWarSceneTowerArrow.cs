/*
 * Flies an arrow to a block: Shoot sets a level launch speed, then OnUpdate adds gravity until the
 * arrow sinks below the block and calls Landed.
 */
namespace Hufu.SiegeField;

/// <summary>An arrow that a tower shoots at a block (a hexagon of the siege's map).</summary>
internal sealed class WorldWarSceneTowerArrow : Component
{
    private const float Gravity = 30;
    private const float LeastFall = 0.1f;

    private Vector3 speed;

    public Action<WorldWarSceneTowerArrow> Landed { get; init; }

    public WorldWarSceneBlock Block { get; private set; }

    public int Damage { get; private set; }

    public void Shoot(Vector3 start, WorldWarSceneBlock block, int damage)
    {
        var way = block.Position - start;
        Block = block;
        Damage = damage;
        // Falling 15 takes sqrt(2 * 15 / 30) = 1 second, in which the arrow must cover the level
        // distance. LeastFall prevents a zero or negative height.
        speed = (way with { Y = 0 }) / MathF.Sqrt(2 * MathF.Max(LeastFall, -way.Y) / Gravity);
        Node.Rotation = Turns.Towards(way);
        Node.ShowAt(start);
        Node.GetInChildren<Trail>()?.Clear();
    }

    protected override void OnUpdate()
    {
        // Tested before moving, so a landing is reported one update after the arrow passes the
        // block's height.
        if (Node.Position.Y < Block.Position.Y)
        {
            Landed(this);
            return;
        }

        speed.Y -= Gravity * Time.Delta;
        Node.Position += speed * Time.Delta;
        Node.Rotation = Turns.Towards(speed);
    }
}
