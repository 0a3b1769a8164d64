namespace Hufu.ContentBuilder.Sounds;

/// <summary>Random numbers from -1 to 1, which sound like white noise. The same seed always gives the same numbers.</summary>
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

    /// <summary>Returns a random factor from 1 - <paramref name="spread"/> to 1 + <paramref name="spread"/>.</summary>
    public float Near(float spread) => 1 + Next() * spread;
}
