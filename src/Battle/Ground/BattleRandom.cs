namespace Hufu.Battle;

/// <summary>A random number generator (SplitMix64) that returns the same numbers for a seed on every machine and runtime.</summary>
internal sealed class BattleRandom(int seed)
{
    private ulong state = (ulong)seed;

    /// <summary>The next random number, from 0 up to but not including 1.</summary>
    public float Value => (Next() >> 40) / (float)(1 << 24);

    /// <summary>Returns a random whole number from min up to but not including max.</summary>
    public int Range(int min, int max) => max <= min ? min : (int)(min + (long)(Next() % (ulong)((long)max - min)));

    public float Range(float min, float max) => min + (max - min) * Value;

    public T Pick<T>(IReadOnlyList<T> items) => items[Range(0, items.Count)];

    private ulong Next()
    {
        var mixed = state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return mixed ^ mixed >> 31;
    }
}
