namespace Hufu.Battle;

/// <summary>An arrow that falls from the sky to the point it was aimed at. It is only for show and does no damage.</summary>
internal sealed class ProjectileArrowRainArrow(string name, ProjectileData data) : ProjectileBase(name, data)
{
    private const float FallSeconds = 1;

    private Vector3 speed;

    private protected override void Launch()
    {
        speed = Direction.HeadingOr(Sender.Forward) * Data.HorizontalSpeed - Vector3.UnitY * Sender.Fight.LooksRandom.Range(Data.Gravity, 2 * Data.Gravity);
        Position = AimPoint.Flat() - (speed - Vector3.UnitY * (Data.Gravity * FallSeconds / 2)) * FallSeconds;
        Direction = speed.Unit();
        Target = null;
    }

    private protected override bool UpdatePosition()
    {
        speed.Y -= Data.Gravity * Fight.StepSeconds;
        var next = Position + speed * Fight.StepSeconds;
        Position = next.Y > 0 ? next : Position.Flat();
        Direction = speed.Unit();
        return next.Y <= 0;
    }
}
