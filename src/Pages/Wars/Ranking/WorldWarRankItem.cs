using Hufu.Engine;

namespace Hufu.Pages.Wars;

/// <summary>A row in the ranking of a war: the attacker and the defender with the same rank.</summary>
public sealed class WorldWarRankItem : Component
{
    public WorldWarRankItemChild Item1;
    public WorldWarRankItemChild Item2;
}
