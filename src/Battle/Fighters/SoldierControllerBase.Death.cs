namespace Hufu.Battle;

/// <content>The death of a fighter: the body falls or is thrown, lies for a moment and fades.</content>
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

    /// <summary>Opacity, from 1 to 0. It stays at 1 until the dead body starts to fade.</summary>
    public float Alpha => Math.Clamp(1 - (secondsLying - DieTime) / FadeTime, 0, 1);

    /// <summary>Advances the death of the fighter by a step. Returns false once the body has faded.</summary>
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
