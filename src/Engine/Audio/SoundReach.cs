namespace Hufu.Engine;

/// <summary>How far a sound in the world carries: full up to the near distance, nothing from the far one on.</summary>
public readonly record struct SoundReach(float Near, float Far)
{
    internal float VolumeAt(float distance)
    {
        var rest = Math.Clamp((Far - distance) / Math.Max(Far - Near, float.Epsilon), 0, 1);
        return rest * rest;
    }
}
