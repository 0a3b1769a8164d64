namespace Hufu.LocalServer.Heroes;

/// <summary>A ruler's book of heroes, by their classes.</summary>
internal sealed class HeroBook : RulerPart
{
    /// <summary>All who have ever served him.</summary>
    public HashSet<uint> Known { get; } = [];

    /// <summary>Those whose page he has opened.</summary>
    public HashSet<uint> Opened { get; } = [];
}
