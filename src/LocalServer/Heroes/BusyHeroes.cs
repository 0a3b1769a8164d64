using Hufu.LocalServer.Account;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Event that collects the heroes who are assigned somewhere, such as to a team or a formation, and so can't be given away. Each handler adds the ids
/// that it knows of.
/// </summary>
internal sealed class BusyHeroes
{
    public HashSet<ulong> Ids { get; } = [];

    public static HashSet<ulong> Of(Player player)
    {
        var busy = new BusyHeroes();
        player.Report(busy);
        return busy.Ids;
    }
}
