namespace Hufu.Engine;

/// <summary>Random numbers for the main thread. Set a seeded generator to make a run repeatable.</summary>
public static class Chance
{
    public static Random Any { get; set; } = Random.Shared;
}
