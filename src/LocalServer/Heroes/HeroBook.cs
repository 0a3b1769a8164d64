namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Stores which heroes a player has ever had, and which heroes' pages they have opened in the book of heroes. All cards of the same hero count as one
/// hero.
/// </summary>
internal sealed class HeroBook : RulerPart
{
    /// <summary>All heroes that the player has ever had.</summary>
    public HashSet<uint> Known { get; } = [];

    /// <summary>The heroes whose pages the player has opened to get a bonus.</summary>
    public HashSet<uint> Opened { get; } = [];
}
