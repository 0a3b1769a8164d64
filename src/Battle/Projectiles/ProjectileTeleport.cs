/*
 * Launch places the shot on the aim point at once, and UpdatePosition only waits for the delay. A
 * target that dies meanwhile still counts as hit.
 */
namespace Hufu.Battle;

/// <summary>Appears at its target and hits a moment later.</summary>
internal sealed class ProjectileTeleport(string name, ProjectileData data) : ProjectileBase(name, data)
{
    private protected override bool AlwaysHits => true;

    private protected override void Launch()
    {
        Position = AimPoint;
        Direction = Direction.HeadingOr(Sender.Forward);
        // A shot at a point has no target to play the sound at.
        if (Data.SoundName != "" && Target != null)
            Sender.Fight.Listener.PlaySoldierSound(Data.SoundName, Target);
    }

    private protected override bool UpdatePosition() => SecondsFlown >= Data.ActionDelay;
}
