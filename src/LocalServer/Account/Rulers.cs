using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Account;

/// <summary>All players of the realm, online or offline. Computer players are included.</summary>
internal sealed class Rulers(Realm realm)
{
    private const uint FirstId = 1001;

    private readonly Dictionary<uint, Player> handles = [];
    private readonly List<Player> present = [];

    public IReadOnlyList<Player> Present => present;

    public IReadOnlyList<Player> Computers => Roll.Computers;

    /// <summary>All players who can be met on the map now: online players and computer players.</summary>
    public IEnumerable<Player> Around => Computers.Union(present);

    /// <summary>
    /// Every player of the realm. There can be many, so read their data with <see cref="Player.Peek{TPart}"/>, which is faster than <see
    /// cref="Player.Get{TPart}"/>.
    /// </summary>
    public IEnumerable<Player> All => Enumerable.Range(0, (int)Roll.Count).Select(index => Handle(FirstId + (uint)index));

    private RulerRoll Roll => realm.Get<RulerRoll>();

    public Player? Find(uint id) => id >= FirstId && id - FirstId < Roll.Count ? Handle(id) : null;

    /// <param name="serverId">Id of the game server on which the player creates their character; 0 for computer players.</param>
    public Player Create(uint serverId = 0)
    {
        var player = Handle(FirstId + Roll.Count++);
        player.Get<RulerRecord>().ServerId = serverId;
        player.Get<RulerDays>();
        return player;
    }

    public Player CreateComputer()
    {
        var player = Create();
        Roll.Computers.Add(player);
        player.Get<ComputerRuler>().Start();
        return player;
    }

    /// <summary>
    /// Returns the <see cref="Player"/> object for an id. Each player has only one such object. This method doesn't check whether the player exists.
    /// If the id may be wrong, use <see cref="Find"/> instead.
    /// </summary>
    public Player Handle(uint id)
    {
        if (!handles.TryGetValue(id, out var player))
            handles.Add(id, player = new Player(realm, id));
        return player;
    }

    public void NotePresence(Player player)
    {
        present.Remove(player);
        if (player.IsPresent)
            present.Add(player);
    }
}
