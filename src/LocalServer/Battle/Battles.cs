namespace Hufu.LocalServer.Battle;

/// <summary>
/// The battles that a player can fight or is fighting. Features such as quests add their battles with <see cref="Open"/>, and remove battles that are
/// no longer needed with <see cref="Close"/>. The events <see cref="BattleStarting"/> and <see cref="BattleEnded"/> report when a battle starts and
/// ends.
/// </summary>
internal sealed class Battles : RulerPart
{
    private readonly Dictionary<ulong, Encounter> open = [];

    /// <summary>
    /// The battle that ended last. If the client doesn't receive the result of a battle, the client reports the end of the battle again. The server
    /// then uses this property to send the same result once more.
    /// </summary>
    public Encounter? Last { get; private set; }

    /// <summary>Opens a battle against an enemy team. Earlier battles for the same subject are closed, unless they are being fought.</summary>
    /// <param name="source">Kind of the subject, for example a quest.</param>
    /// <param name="subject">Id of the quest, monster or other object that the battle belongs to.</param>
    /// <param name="enemyTeam">Id of the enemy team.</param>
    public Encounter Open(BattleSource source, ulong subject, int enemyTeam)
    {
        Close(source, subject);
        var battle = new Encounter { Id = Realm.NextId(), Source = source, Subject = subject, TeamId = (uint)enemyTeam };
        battle.Enemies.AddRange(EnemyTeams.Muster(Realm, enemyTeam));
        return open[battle.Id] = battle;
    }

    public Encounter? Find(ulong id) => open.GetValueOrDefault(id);

    /// <summary>
    /// Closes all battles for one subject, such as a certain quest. A battle that is being fought stays open, because the client can still report its
    /// result.
    /// </summary>
    /// <param name="source">The feature that opened the battles.</param>
    /// <param name="subject">What the battles are about, for example the id of a quest.</param>
    public void Close(BattleSource source, ulong subject)
    {
        foreach (var battle in open.Values.Where(battle => battle.Source == source && battle.Subject == subject && !battle.IsRunning).ToArray())
            open.Remove(battle.Id);
    }

    public void Start(Encounter battle, IEnumerable<ulong> heroes)
    {
        // Stop the player's other battles.
        foreach (var other in open.Values)
            other.Heroes.Clear();
        battle.Heroes.AddRange(heroes);
    }

    public void End(Encounter battle, NetMsg.Award? paid)
    {
        battle.Heroes.Clear();
        Last = new Encounter { Id = battle.Id, Paid = paid };
        if (paid != null)
            open.Remove(battle.Id);
    }
}
