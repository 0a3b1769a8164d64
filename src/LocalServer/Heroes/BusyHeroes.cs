using Hufu.LocalServer.Account;

namespace Hufu.LocalServer.Heroes;

/// <summary>A question to all subjects about a ruler: which of his heroes have a place that nobody may take them from unasked?</summary>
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
