namespace Hufu.Battle;

/// <content>How he falls or is thrown, lies a moment and fades.</content>
public partial class SoldierControllerBase
{
    private const float DieTime = 1;
    private const float FadeTime = 0.5f;
    private const float SlowestThrow = 40;
    private const float FastestThrow = 80;
    private const float ThrowUpwards = 70;

    private static readonly float fallPerStep = 30 * MathF.Sqrt(Fight.StepSeconds);

    private Vector3? flySpeed;
    private float secondsLying;

    /// <summary>1 until his body fades.</summary>
    public float Alpha => Math.Clamp(1 - (secondsLying - DieTime) / FadeTime, 0, 1);

    /// <summary>False once he has faded.</summary>
    internal bool UpdateDead()
    {
        Animation.Update();
        if (flySpeed is { } speed)
        {
            var next = Position + speed * Fight.StepSeconds;
            flySpeed = next.Y > 0 ? speed - Vector3.UnitY * fallPerStep : null;
            RVO.Teleport(next.Y > 0 ? next : next.Flat());
        }
        else if (!Animation.IsPlaying)
        {
            secondsLying += Fight.StepSeconds;
        }

        isGone = Alpha == 0;
        return !isGone;
    }

    private void Die(Vector3 attackerPosition, bool fly)
    {
        Legion.RemoveSoldier(this);
        Animation.Play(NormalAnimationType.DEAD);
        if (fly && !IsHero && !Legion.Kind.IsHeavy)
            flySpeed = (Position - attackerPosition).Flat().Unit() * Fight.Random.Range(SlowestThrow, FastestThrow) + Vector3.UnitY * ThrowUpwards;
        Fight.AddFallen(this);
    }
}
