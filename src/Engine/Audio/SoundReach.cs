namespace Hufu.Engine;

/// <summary>How far a sound in the world can be heard: at full volume up to the distance Near, then fading to silence at the distance Far.</summary>
public readonly record struct SoundReach(float Near, float Far)
{
    internal float VolumeAt(float distance)
    {
        var rest = Math.Clamp((Far - distance) / Math.Max(Far - Near, float.Epsilon), 0, 1);
        return rest * rest;
    }
}
