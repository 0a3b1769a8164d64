namespace Hufu.LocalServer.Heroes;

/// <summary>
/// A ruler's book of heroes: which heroes they have ever had, and whose pages they have opened. The numbers are ids of hero classes.
/// </summary>
internal sealed class HeroBook : RulerPart
{
    /// <summary>All heroes that the ruler has ever had.</summary>
    public HashSet<uint> Known { get; } = [];

    /// <summary>Heroes whose page in this book the ruler has opened. Each opened page gives a bonus.</summary>
    public HashSet<uint> Opened { get; } = [];
}
