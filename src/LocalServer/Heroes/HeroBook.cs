namespace Hufu.LocalServer.Heroes;

/// <summary>A ruler's book of heroes. The numbers are hero classes.</summary>
internal sealed class HeroBook : RulerPart
{
    /// <summary>All heroes that the ruler has ever had.</summary>
    public HashSet<uint> Known { get; } = [];

    /// <summary>Heroes whose page the ruler has opened.</summary>
    public HashSet<uint> Opened { get; } = [];
}
