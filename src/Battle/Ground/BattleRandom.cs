namespace Hufu.Battle;

/// <summary>A generator that gives the same numbers for a seed on every machine and with every runtime (SplitMix64).</summary>
internal sealed class BattleRandom(int seed)
{
    private ulong state = (ulong)seed;

    /// <summary>From 0 up to 1.</summary>
    public float Value => (Next() >> 40) / (float)(1 << 24);

    /// <summary>A whole number from the first to just below the second.</summary>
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
