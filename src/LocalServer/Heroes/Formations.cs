using Hufu.LocalServer.Account;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>The positions of a player's heroes in field battles.</summary>
internal sealed class Formations : RulerPart
{
    private const int Count = 3;

    public Formation[] All { get; } = [.. Enumerable.Range(0, Count).Select(_ => new Formation())];

    /// <summary>Index of the formation that the player set last.</summary>
    public uint Current { get; set; }

    /// <summary>
    /// Ids of the heroes in the formation that the player set last. If an award contains experience but doesn't say for which heroes, these heroes
    /// get it.
    /// </summary>
    public IEnumerable<ulong> Companions => All[Current % Count].HeroId.Where(id => id != 0);

    [Hears]
    private static void Name(Player player, BusyHeroes busy) => busy.Ids.UnionWith(player.Get<Formations>().All.SelectMany(formation => formation.HeroId));
}
