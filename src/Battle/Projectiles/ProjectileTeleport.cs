namespace Hufu.Battle;

/// <summary>Shows up at its target and strikes a moment later.</summary>
internal sealed class ProjectileTeleport(string name, ProjectileData data) : ProjectileBase(name, data)
{
    private protected override bool AlwaysHits => true;

    private protected override void Launch() => (Position, Direction) = (AimPoint, Direction.HeadingOr(Sender.Forward));

    private protected override bool UpdatePosition() => SecondsFlown >= Data.ActionDelay;
}
