using Hufu.LocalServer.Account;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Event that collects the ids of heroes who have a task, for example in a team. The player can't dismiss these heroes. Each handler adds the heroes
/// with one kind of task.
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
