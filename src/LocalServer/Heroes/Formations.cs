using Hufu.LocalServer.Account;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Where a ruler's heroes stand in the battles that he leads himself.</summary>
internal sealed class Formations : RulerPart
{
    private const int Count = 3;

    public Formation[] All { get; } = [.. Enumerable.Range(0, Count).Select(_ => new Formation())];

    /// <summary>The one that he has set last.</summary>
    public uint Current { get; set; }

    /// <summary>Those who share the experience of what he does without choosing heroes.</summary>
    public IEnumerable<ulong> Companions => All[Current % Count].HeroId.Where(id => id != 0);

    [Hears]
    private static void Name(Player player, BusyHeroes busy) => busy.Ids.UnionWith(player.Get<Formations>().All.SelectMany(formation => formation.HeroId));
}
