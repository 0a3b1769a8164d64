namespace Hufu.Game.State;

/// <summary>Who holds which city, as far as bonuses go by it. The world model puts its answers here.</summary>
public static class HeldCities
{
    /// <summary>The ids of the cities of a force, in the world's order.</summary>
    public static Func<int, IEnumerable<int>> OfForce { get; set; } = static _ => [];

    /// <summary>The guild that holds a city; 0 for none and for a city that nothing is known of.</summary>
    public static Func<int, ulong> Guild { get; set; } = static _ => 0;
}
