/*
 * Moves a volume linearly towards a target, as far as the seconds passed to Step allow.
 */
namespace Hufu.Engine;

/// <summary>A volume that can change to a new value gradually.</summary>
internal struct Fader(float value)
{
    private float target = value;
    private float speed;

    public float Value { get; private set; } = value;

    public readonly bool IsDone => Value == target;

    public void Set(float volume)
    {
        Value = volume;
        target = volume;
    }

    public void Move(float volume, float seconds)
    {
        if (seconds <= 0)
        {
            Set(volume);
            return;
        }

        target = volume;
        // From 1 to 0.5 in 2 seconds gives 0.25 per second. Step adds the direction.
        speed = Math.Abs(target - Value) / seconds;
    }

    public void Step(float seconds)
    {
        var step = speed * seconds;
        // Landing exactly on the target prevents overshooting and makes IsDone true.
        Value = Math.Abs(target - Value) <= step ? target : Value + Math.Sign(target - Value) * step;
    }
}
