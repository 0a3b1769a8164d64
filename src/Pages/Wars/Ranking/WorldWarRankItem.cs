using Hufu.Engine;

namespace Hufu.Pages.Wars;

/// <summary>A row in the ranking of a war. Shows the attacker and the defender who have reached the same place on their side.</summary>
public sealed class WorldWarRankItem : Component
{
    public WorldWarRankItemChild Item1;
    public WorldWarRankItemChild Item2;
}
