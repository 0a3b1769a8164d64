namespace Hufu.LocalServer.Battle;

/// <summary>
/// A ruler's battles by their ids. A subject opens one and hands its id to the client; it hears <see cref="BattleStarting"/> and
/// <see cref="BattleEnded"/>, and closes the battle when its reason is gone.
/// </summary>
internal sealed class Battles : RulerPart
{
    private readonly Dictionary<ulong, Encounter> open = [];

    /// <summary>The battle that ended last, kept for a client that has not heard the answer.</summary>
    public Encounter? Last { get; private set; }

    /// <summary>Takes the place of an earlier battle about the same thing.</summary>
    public Encounter Open(BattleSource source, ulong subject, int enemyTeam)
    {
        Close(source, subject);
        var battle = new Encounter { Id = Realm.NextId(), Source = source, Subject = subject, TeamId = (uint)enemyTeam };
        battle.Enemies.AddRange(EnemyTeams.Muster(Realm, enemyTeam));
        return open[battle.Id] = battle;
    }

    public Encounter? Find(ulong id) => open.GetValueOrDefault(id);

    /// <summary>One that is being fought can still be reported.</summary>
    public void Close(BattleSource source, ulong subject)
    {
        foreach (var battle in open.Values.Where(battle => battle.Source == source && battle.Subject == subject && !battle.IsRunning).ToArray())
            open.Remove(battle.Id);
    }

    /// <summary>He fights one battle at a time: whatever he left unreported waits again.</summary>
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
