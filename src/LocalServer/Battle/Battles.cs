namespace Hufu.LocalServer.Battle;

/// <summary>
/// A ruler's open battles by their ids. A feature opens a battle and sends its id to the client. It then handles <see cref="BattleStarting"/> and
/// <see cref="BattleEnded"/>, and closes the battle when it is no longer needed.
/// </summary>
internal sealed class Battles : RulerPart
{
    private readonly Dictionary<ulong, Encounter> open = [];

    /// <summary>The battle that ended last. It is kept to answer a client that didn't receive the result and reports the end again.</summary>
    public Encounter? Last { get; private set; }

    /// <summary>
    /// Opens a battle. If a battle with the same source and subject is already open, for example for the same quest, the new one replaces it.
    /// </summary>
    public Encounter Open(BattleSource source, ulong subject, int enemyTeam)
    {
        Close(source, subject);
        var battle = new Encounter { Id = Realm.NextId(), Source = source, Subject = subject, TeamId = (uint)enemyTeam };
        battle.Enemies.AddRange(EnemyTeams.Muster(Realm, enemyTeam));
        return open[battle.Id] = battle;
    }

    public Encounter? Find(ulong id) => open.GetValueOrDefault(id);

    /// <summary>
    /// Closes the open battles with this source and subject, for example all battles of one quest. A battle that is being fought stays open, because
    /// the client can still report its result.
    /// </summary>
    public void Close(BattleSource source, ulong subject)
    {
        foreach (var battle in open.Values.Where(battle => battle.Source == source && battle.Subject == subject && !battle.IsRunning).ToArray())
            open.Remove(battle.Id);
    }

    /// <summary>Starts a battle. Interrupts any other running battle, which the ruler can start again later.</summary>
    public void Start(Encounter battle, IEnumerable<ulong> heroes)
    {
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
