using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Account;

/// <summary>All rulers of the realm: those who play, those who are away, and those whom the computer leads.</summary>
internal sealed class Rulers(Realm realm)
{
    private const uint FirstId = 1001;

    private readonly Dictionary<uint, Player> handles = [];
    private readonly List<Player> present = [];

    public IReadOnlyList<Player> Present => present;

    public IReadOnlyList<Player> Computers => Roll.Computers;

    /// <summary>Those whom one can meet on the map now. They are few, however many have ever played.</summary>
    public IEnumerable<Player> Around => Computers.Union(present);

    /// <summary>Costs more the more there are: read their parts with <see cref="Player.Peek{TPart}"/>.</summary>
    public IEnumerable<Player> All => Enumerable.Range(0, (int)Roll.Count).Select(index => Handle(FirstId + (uint)index));

    private RulerRoll Roll => realm.Get<RulerRoll>();

    public Player? Find(uint id) => id >= FirstId && id - FirstId < Roll.Count ? Handle(id) : null;

    /// <param name="serverId">The server of the status list that the role is made on.</param>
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

    /// <summary>The one object that stands for the ruler of an id.</summary>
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
