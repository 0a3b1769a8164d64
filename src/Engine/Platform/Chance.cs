namespace Hufu.Engine;

/// <summary>Chance for the main thread. Whoever wants a run to repeat itself puts a seeded generator here.</summary>
public static class Chance
{
    public static Random Any { get; set; } = Random.Shared;
}
