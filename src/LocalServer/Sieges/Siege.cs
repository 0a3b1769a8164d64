using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Sieges;

/// <summary>
/// A siege, from the declaration of war to the end. While a player is watching the siege, the server updates it every second. Otherwise, the server
/// updates it less often.
/// </summary>
internal sealed class Siege : RealmPart
{
    private const uint SecondsOfLeap = 60;

    private readonly HashSet<Player> watchers = [];

    /// <summary>Time up to which the siege has been simulated.</summary>
    private uint reached;

    private uint next;
    private bool isMatched;

    /// <summary>
    /// Data of the war. Null if no war has been declared, or if the war is over. Here, StartLeftTime and EndLeftTime contain the times when the war
    /// starts and ends. In messages to the client, the same fields contain the seconds until then.
    /// </summary>
    public WorldWarInfo? War { get; private set; }

    /// <summary>The battlefield with its troops and buildings. Null until the war has begun.</summary>
    public Field? Field { get; private set; }

    /// <summary>True while the battle is paused for the duels at the start of the siege. The war still ends at the planned time.</summary>
    public bool IsHeld { get; set; }

    /// <summary>The script of a mini war, which a single player fights; null in a war between cities.</summary>
    public Script? Script { get; private set; }

    /// <summary>Whether the field is paused, so that nobody can attack.</summary>
    public bool IsStill => IsHeld || Script is { IsWaiting: true };

    public IEnumerable<Player> Watchers => watchers.Where(ruler => ruler.BattleLink?.War == War?.Id);

    public override uint Due => next;

    /// <summary>
    /// Returns the running siege with this id, after simulating it up to the current second. Refuses the request if no siege has this id, if the
    /// siege hasn't begun yet, or if it is already over.
    /// </summary>
    public static Siege Running(Realm realm, ulong id)
    {
        var siege = realm.Get<Siege>(id);
        if (siege.War == null)
            throw new Refusal(realm.Get<WarLog>().Find(id) == null ? ErrorCode.WorldWarNoFound : ErrorCode.WorldWarSceneEnd);
        Refusal.Unless(siege.Field != null, ErrorCode.WorldWarSceneNotStart);
        siege.CatchUp();
        return siege;
    }

    /// <summary>Whether a team is on the field of a siege. The siege then knows how many soldiers the team has.</summary>
    public static bool Has(Troop troop) =>
        troop.Ruler.Get<Marches>()[troop.Team] is { HasArrived: true, Route: { RunTarget: RunTargetType.RunToWorldWar } way }
        && troop.Ruler.Realm.Get<Siege>(way.TargetID).AgentOf(troop) != null;

    public void Prepare(WorldWarInfo war)
    {
        War = war;
        next = war.StartLeftTime;
    }

    /// <summary>Immediately starts a mini war, which is a siege against the computer. The caller has already prepared the field.</summary>
    public void Stage(WorldWarInfo war, Field field, Script script)
    {
        War = war;
        Field = field;
        Script = script;
        reached = Realm.Now;
        next = war.EndLeftTime;
        script.Play(field);
        field.TakeNews();
    }

    /// <summary>Ends the siege without sending a result to the players who watch it.</summary>
    public void Forget()
    {
        watchers.Clear();
        War = null;
        Field = null;
        Script = null;
        IsHeld = false;
        isMatched = false;
        reached = 0;
        next = 0;
    }

    public Side SideOf(Player ruler)
    {
        if (Script != null)
            return Script.Ruler == ruler.Id ? Side.Attacker : Side.Nobody;
        if (ruler.Record.Force == War!.Force1)
            return Side.Attacker;
        return ruler.Record.Force == War.Force2 ? Side.Defender : Side.Nobody;
    }

    /// <summary>Whether a hero leads a troop on the field.</summary>
    public bool IsLedBy(int heroClass) =>
        Field?.Agents.Any(agent => Realm.Tables.Get<HeroHeroTable>().findById((int)agent.Hero)?.Class == heroClass) == true;

    public void Admit(Player watcher)
    {
        Refusal.Unless(Script == null || Script.Ruler == watcher.Id, ErrorCode.WorldWarNoFound);
        Script?.IsLoaded = false;
        watchers.Add(watcher);
        next = Realm.Now + 1;
    }

    public override void Advance()
    {
        if (Field == null)
            Open();
        CatchUp();
        var senders = Realm.Get<Wars>().Senders(War!.Id).ToArray();
        foreach (var ruler in senders)
            GrowForces(ruler);
        var news = Field!.TakeNews();
        watchers.IntersectWith([.. Watchers]);
        foreach (var watcher in watchers)
            watcher.BattleLink!.Push(MessageId.WorldWarStatusAck, new SiegeView(this, watcher).Changes(news));
        foreach (var ruler in senders.Except(watchers))
            CountTeams(ruler);
        if (Field.Victor != Side.Nobody || Realm.Left(War.EndLeftTime) == 0)
            End();
        else
            next = Math.Min(War.EndLeftTime, watchers.Count > 0 ? Realm.Again(1) : Realm.Now + SecondsOfLeap);
    }

    /// <summary>Hands a troop over to the player's adviser, or back to the player. Its current orders are cancelled.</summary>
    public void Entrust(Troop troop, bool toAdviser)
    {
        CatchUp();
        var agent = AgentOf(troop) ?? throw new Refusal(ErrorCode.InvalidAgent);
        agent.IsEntrusted = toAdviser;
        agent.Target = 0;
        agent.Path.Clear();
    }

    /// <summary>
    /// Copies the current numbers of soldiers from the siege to the player's teams, so that the client's world map shows them. While the player
    /// watches the siege, the numbers needn't be copied, because the world map isn't visible.
    /// </summary>
    public void CountTeams(Player ruler)
    {
        foreach (var (troop, agent) in ForcesOf(ruler))
            troop.Stand(SoldiersOf(agent));
    }

    [Hears]
    private static void Lead(Player player, TeamOrder order)
    {
        if (order.Kind != RunTargetType.RunToWorldWar)
            return;
        var siege = player.Realm.Get<Siege>(order.Target);
        Refusal.Unless(siege is { War: not null, Script: null }, ErrorCode.WorldWarNoFound);
        Refusal.Unless(siege.SideOf(player) != Side.Nobody, ErrorCode.InvalidDispatchTeamTarget);
        order.LeadToGate(siege.War!.City2);
    }

    [Hears]
    private static void Arrive(Player player, TeamArrived news)
    {
        if (news.Kind == RunTargetType.RunToWorldWar && player.Realm.Get<Siege>(news.Target) is { Field: not null } siege)
            siege.Join(new Troop(player, news.Team));
    }

    [Hears]
    private static void Leave(Player player, TeamLeft news)
    {
        if (news is { Kind: RunTargetType.RunToWorldWar, HadArrived: true } && player.Realm.Get<Siege>(news.Target) is { Field: not null } siege)
            siege.Release(new Troop(player, news.Team));
    }

    /// <summary>
    /// Returns how many soldiers in the team belong to the player. Extra soldiers, for example from barracks, fight in the team but don't belong to
    /// the player. So the result is never higher than the number of soldiers that the player has provided. A defeated team needs some time to gather
    /// its soldiers again. During this time, the result rises gradually from 0.
    /// </summary>
    private int SoldiersOf(Agent agent) => Math.Min(agent.Brought, (int)(agent.Soldiers * Field!.Gathered(agent)));

    /// <summary>Raises the maximum strength of the player's troops if their heroes can lead more soldiers by now.</summary>
    private void GrowForces(Player ruler)
    {
        foreach (var (troop, agent) in ForcesOf(ruler))
            agent.FullStrength = Math.Max(agent.FullStrength, (int)troop.MostSoldiers);
    }

    private void Open()
    {
        Field = Muster.For(Realm, War!);
        reached = Realm.Now;
        foreach (var ruler in Realm.Get<Wars>().Senders(War!.Id))
        {
            foreach (var team in ruler.Get<Marches>().StandingAt(RunTargetType.RunToWorldWar, War.Id))
                Join(new Troop(ruler, team));
        }
        Realm.Report(new SiegeOpened(War.Id));
    }

    /// <summary>
    /// Simulates the siege up to the present time. A mini war, which is a siege for a single player, can be paused. While the player's client loads
    /// the map or shows a dialog, both the fight and the time limit are paused. While the player isn't watching, only the fight is paused, and the
    /// time limit continues to run.
    /// </summary>
    private void CatchUp()
    {
        var isWatched = Watchers.Any();
        Script?.IsLoaded &= isWatched;
        for (var present = Math.Min(Realm.Now, War!.EndLeftTime); reached < present && Field!.Victor == Side.Nobody; reached++)
        {
            if (!IsStill)
            {
                Field.Step();
                if (Script != null)
                    Script.Play(Field);
                else
                    Field.LetRain();
            }
            else if (Script != null && isWatched)
            {
                War.EndLeftTime++;
            }
        }
    }

    /// <summary>
    /// Adds an arriving team to the siege. A team without soldiers or heroes is sent home instead. The size of the computer's troops is adapted to
    /// the first team that joins.
    /// </summary>
    private void Join(Troop troop)
    {
        if (troop.Soldiers == 0 || troop.Places.OfType<NetMsg.HeroInfo>().FirstOrDefault() is not { } leader)
        {
            troop.SendHome();
            return;
        }

        CatchUp();
        if (!isMatched)
            Field!.MatchTo((int)troop.MostSoldiers);
        isMatched = true;
        var side = SideOf(troop.Ruler);
        Field!.Enlist(new Agent
        {
            Lord = Field.Enrol(troop.Ruler, side),
            Team = troop.Team,
            Side = side,
            Kind = (SoldierType)troop.Info.SoldierType,
            Hero = leader.Id,
            Soldiers = (int)troop.Soldiers,
            Brought = (int)troop.Soldiers,
            FullStrength = (int)troop.MostSoldiers,
        });
    }

    /// <summary>
    /// Removes a team from the field and updates its number of soldiers. A beaten team keeps at least the fraction <see cref="Clash.LoserKeeps"/> of
    /// its soldiers. Soldiers that don't fit into the team go to the reserve.
    /// </summary>
    private void Release(Troop troop)
    {
        CatchUp();
        if (AgentOf(troop) is not { } agent)
            return;
        var left = SoldiersOf(agent);
        if (!agent.IsAlive)
            left = Math.Max(left, (int)(agent.Brought * Clash.LoserKeeps));
        troop.Stand(left);
        troop.Ruler.Record.Soldiers[0] += (uint)left - Math.Min((uint)left, troop.Soldiers);
        Field!.Withdraw(agent);
    }

    private IEnumerable<(Troop Troop, Agent Agent)> ForcesOf(Player ruler) =>
        from team in ruler.Get<Marches>().StandingAt(RunTargetType.RunToWorldWar, War!.Id)
        let troop = new Troop(ruler, team)
        let agent = AgentOf(troop)
        where agent != null
        select (troop, agent);

    private Agent? AgentOf(Troop troop) =>
        Field?.Agents.Find(agent => agent.Duty == Duty.Led && agent.Team == troop.Team && Field.Fighters[agent.Lord].UserId == troop.Ruler.Id);

    /// <summary>Ends the siege. If the time has run out, the defender wins.</summary>
    private void End()
    {
        if (Field!.Victor == Side.Nobody)
            Field.Victor = Side.Defender;
        Realm.Report(new SiegeEnded(War!, Field));
        Forget();
    }
}
