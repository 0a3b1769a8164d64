using Hufu.Engine;

namespace Hufu.Pages.Wars;

/// <summary>One place of a war's ranking: the attacker who holds it, and the defender.</summary>
public sealed class WorldWarRankItem : Component
{
    public WorldWarRankItemChild Item1;
    public WorldWarRankItemChild Item2;
}
