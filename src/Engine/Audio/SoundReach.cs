namespace Hufu.Engine;

/// <summary>The distance at which a sound in the world can be heard: at full volume up to Near, then fading to silence at Far.</summary>
public readonly record struct SoundReach(float Near, float Far)
{
    internal float VolumeAt(float distance)
    {
        var rest = Math.Clamp((Far - distance) / Math.Max(Far - Near, float.Epsilon), 0, 1);
        return rest * rest;
    }
}
