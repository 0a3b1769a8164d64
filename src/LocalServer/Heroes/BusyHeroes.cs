using Hufu.LocalServer.Account;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Event that collects the heroes who can't be given away, for example because they are in a team. Each handler adds the ids that it knows of.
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
