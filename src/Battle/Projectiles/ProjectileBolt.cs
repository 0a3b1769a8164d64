namespace Hufu.Battle;

/// <summary>Flies straight at its target and follows it. If the target dies or flees, it flies on to the target's last position.</summary>
internal sealed class ProjectileBolt(string name, ProjectileData data) : ProjectileBase(name, data)
{
    private protected override bool AlwaysHits => Data.Flight == ProjectileFlight.LuanShe;

    private protected override bool UpdatePosition()
    {
        if (Target is { CanBeSelected: true })
            AimPoint = AimAt(Target);
        var way = AimPoint - Position;
        var stride = Data.HorizontalSpeed * Fight.StepSeconds;
        if (way.LengthSquared() < stride * stride)
        {
            Position = AimPoint;
            return true;
        }

        Direction = way.Unit();
        Position += Direction * stride;
        return false;
    }
}
