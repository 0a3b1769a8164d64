/*
 * Launch solves the arc once, and UpdatePosition then computes each position from the time flown,
 * so rounding errors don't add up.
 */
namespace Hufu.Battle;

/// <summary>Flies in an arc to the place where its target stood at the time of the shot.</summary>
internal sealed class ProjectileArrow(string name, ProjectileData data) : ProjectileBase(name, data)
{
    private Vector3 start;
    private Vector3 startSpeed;
    private float flightSeconds;

    private protected override void Launch()
    {
        start = Position;
        flightSeconds = (AimPoint - start).Flat().Length() / Data.HorizontalSpeed;
        // The first update already reaches so short a time, so the speed isn't needed. This also
        // avoids dividing by zero.
        if (flightSeconds < Fight.StepSeconds)
            return;
        // The upward extra offsets the fall: with gravity 10 and 2 seconds it is 10, and 10 * 2 -
        // 10 * 2 * 2 / 2 = 0.
        startSpeed = (AimPoint - start) / flightSeconds + Vector3.UnitY * (Data.Gravity * flightSeconds / 2);
        Direction = startSpeed.Unit();
    }

    private protected override bool UpdatePosition()
    {
        if (SecondsFlown >= flightSeconds)
        {
            Position = AimPoint;
            return true;
        }

        var fall = Vector3.UnitY * (Data.Gravity * SecondsFlown);
        Position = start + (startSpeed - fall / 2) * SecondsFlown;
        Direction = (startSpeed - fall).Unit();
        return false;
    }
}
