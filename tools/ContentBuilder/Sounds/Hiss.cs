namespace Hufu.ContentBuilder.Sounds;

/// <summary>White noise from -1 to 1, and other chances of a sound: the same for the same seed.</summary>
public sealed class Hiss(int seed)
{
    private uint state = (uint)seed * 2654435769u + 40503u;

    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state / (float)uint.MaxValue * 2 - 1;
    }

    /// <summary>A number up to so much higher or lower than 1.</summary>
    public float Near(float spread) => 1 + Next() * spread;
}
