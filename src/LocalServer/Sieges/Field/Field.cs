using Hufu.LocalServer.World;
using NetMsg;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.LocalServer.Sieges;

/// <summary>The field of a siege, which moves on second by second: forces return, are led, march, fight and are supplied.</summary>
internal sealed class Field
{
    /// <summary>The strength of a force for which the tables' buildings are made.</summary>
    public const int UsualStrength = 2_000;

    [NotStored]
    private Dictionary<int, List<Agent>>? crowds;

    [NotStored]
    private Dictionary<int, Works>? worksByBlock;

    [NotStored]
    private SiegeRules? rules;

    public Realm Realm { get; init; } = null!;

    public int Scene { get; init; }

    /// <summary>The seconds after which a beaten force returns; 0 for as many as its kind needs.</summary>
    public int Regrouping { get; init; }

    /// <summary>Sieges that began before each side was measured by its own city have one level for both here; it is 0 in all others.</summary>
    [field: StoredAs("CityLevel")]
    private uint LevelOfBoth { get; init; }

    public int Second { get; private set; }

    /// <summary>How strong a force is in this siege. Towers hit and crumble in proportion, so that beginners fight the same fight.</summary>
    public int Par { get; private set; } = UsualStrength;

    public List<Fighter> Fighters { get; } = [];

    public List<Agent> Agents { get; } = [];

    public List<Works> Works { get; } = [];

    /// <summary>The attacker's and the defender's.</summary>
    public Army[] Armies { get; init; } = [new(), new()];

    public Happenings News { get; private set; } = new();

    /// <summary>The side whose enemy has lost its base.</summary>
    public Side Victor { get; set; }

    public SiegeRules Rules => rules ??= SiegeRules.Of(Realm.Tables);

    public SiegeMap Map => Rules.Map(Scene);

    private Dictionary<int, List<Agent>> Crowds =>
        crowds ??= Agents.Where(agent => agent.IsAlive).GroupBy(agent => agent.Block).ToDictionary(crowd => crowd.Key, crowd => crowd.ToList());

    public Army Army(Side side) => Armies[(int)side - 1];

    /// <summary>What the barns and barracks of a side hold, by the city for which it fights.</summary>
    public Tables.WorldWarBaseData Stores(Side side)
    {
        if (LevelOfBoth > 0)
            return Rules.Stores(LevelOfBoth);
        return Rules.Stores(side == Side.Nobody ? 1 : Army(side).CityLevel);
    }

    /// <summary>The living forces on a block; they are all of one side.</summary>
    public IReadOnlyList<Agent> On(int block) => Crowds.TryGetValue(block, out var crowd) ? crowd : Array.Empty<Agent>();

    public Side Holder(int block) => On(block) is [var first, ..] ? first.Side : Side.Nobody;

    public Works? WorksOn(int block) => (worksByBlock ??= Works.ToDictionary(works => works.Block)).GetValueOrDefault(block);

    public IEnumerable<Works> WorksOf(Side side, Kind kind) => Works.Where(works => works.Side == side && works.Kind == kind);

    public bool IsSafe(int block) => WorksOn(block)?.Kind == Kind.SPAWNPOINT;

    /// <summary>Enemies or their walls stand there.</summary>
    public bool IsHeldAgainst(int block, Agent agent) => Holder(block) == agent.Enemy || WorksOn(block)?.StandsAgainst(agent.Side) == true;

    /// <summary>A building of the force's own side reaches it.</summary>
    public bool Serves(Works works, Agent agent) =>
        works.Side == agent.Side && works.Health > 0 && Map.Distance(agent.Block, works.Block) <= Rules.Of(works.Kind).EffectRadius.FirstOrDefault();

    public int SecondsTo(int second) => Math.Max(0, second - Second);

    /// <summary>The share of a force that is there: a beaten one gathers again until it returns.</summary>
    public double Gathered(Agent agent) => agent.IsAlive ? 1 : 1 - (double)SecondsTo(agent.Rebirth) / SecondsToRegroup(agent);

    /// <summary>Raises a building with the health and stock that the tables give it, in the place of what stood on the block.</summary>
    /// <param name="strength">Another health than that of the tables; 0 for none.</param>
    public Works Build(int block, Kind kind, Side side, int strength = 0)
    {
        var stores = Stores(side);
        var health = strength;
        if (SiegeMap.IsBarrier(kind))
            health = 0;
        else if (strength <= 0)
            health = Rules.Of(kind).Health;
        var stock = kind switch
        {
            Kind.BARN => stores.Barn,
            Kind.BARRACK => stores.Camp,
            _ => 0,
        };
        var built = new Works { Block = block, Kind = kind, Side = side, Health = health, FullHealth = health, Stock = stock, FullStock = stock };
        Works.RemoveAll(works => works.Block == block);
        Works.Add(built);
        worksByBlock = null;
        News.Works.Add(block);
        return built;
    }

    /// <summary>Brings a new force onto the field: to its block, or without one to a spawn point of its side.</summary>
    public Agent Enlist(Agent agent)
    {
        agent.Id = Agents.Select(other => other.Id).DefaultIfEmpty().Max() + 1;
        agent.Provisions = Rules.Of(agent).ProvisionsMax;
        Put(agent, agent.Block != 0 ? agent.Block : SpawnOf(agent));
        Agents.Add(agent);
        return agent;
    }

    public void Withdraw(Agent agent)
    {
        Lift(agent);
        Agents.Remove(agent);
    }

    /// <summary>Makes the forces that nobody leads as strong as that, with their wounds in proportion.</summary>
    public void MatchTo(int strength)
    {
        foreach (var agent in Agents.Where(agent => agent.Duty != Duty.Led))
        {
            agent.Soldiers = Scaled(agent.Soldiers);
            agent.FullStrength = Scaled(agent.FullStrength);
            News.Blocks.Add(agent.Block);
        }
        Par = strength;

        int Scaled(int soldiers) => (int)Math.Max(1, (long)soldiers * strength / Par);
    }

    public void Step()
    {
        Second++;
        // Neither side always strikes first.
        for (var turn = 0; turn < Agents.Count && Victor == Side.Nobody; turn++)
            Act(Agents[(turn + Second) % Agents.Count]);
        this.LetTowersShoot();
        this.Supply();
    }

    /// <summary>Hands over what has happened, and begins a new account.</summary>
    public Happenings TakeNews()
    {
        var told = News;
        News = new Happenings();
        return told;
    }

    /// <summary>A beaten force waits at a spawn point, already with the strength that it returns with.</summary>
    public void Defeat(Agent agent)
    {
        Lift(agent);
        agent.Path.Clear();
        agent.Block = SpawnOf(agent);
        agent.Target = 0;
        agent.Load = 0;
        agent.Streak = 0;
        agent.Soldiers = agent.FullStrength;
        agent.Provisions = Rules.Of(agent).ProvisionsMax;
        agent.Morale = Agent.FullMorale;
        agent.Rebirth = Second + SecondsToRegroup(agent);
        agent.Defeats++;
    }

    public void Revive(Agent agent)
    {
        Put(agent, agent.Block);
        agent.Rebirth = 0;
        News.Reborn.Add(agent.Id);
    }

    private void Act(Agent agent)
    {
        if (!agent.IsAlive)
        {
            if (Second >= agent.Rebirth)
                Revive(agent);
            return;
        }

        if (Second >= agent.NextStep)
        {
            this.Command(agent);
            March(agent);
        }
        if (Second >= agent.NextBlow)
            this.Fight(agent);
    }

    /// <summary>A force halts before what is held against it, and goes on when that has gone.</summary>
    private void March(Agent agent)
    {
        if (agent.Path is not [var next, ..])
        {
            agent.Morale = Math.Min(Agent.FullMorale, agent.Morale + 1);
            return;
        }
        if (IsHeldAgainst(next, agent))
            return;
        var rule = Rules.Of(agent);
        News.Events.Agentblock.Add(new WorldWarSceneAgentBlock { Oldblockid = (uint)agent.Block, Curblockid = (uint)next });
        Lift(agent);
        Put(agent, next);
        agent.Path.RemoveAt(0);
        agent.NextStep = Second + (int)(rule.MoveCD * (agent.IsCart ? rule.CartMoveFactor : 1));
        agent.Provisions = Math.Max(0, agent.Provisions - rule.ProvisionsCost);
        agent.Morale = Math.Max(0, agent.Morale - rule.MoraleCost);
        if (WorksOn(next) is { IsPrize: true } prize && prize.Side != agent.Side)
            this.Take(agent, prize);
    }

    private int SecondsToRegroup(Agent agent) => Regrouping > 0 ? Regrouping : Rules.Of(agent).RebirthCD;

    private int SpawnOf(Agent agent)
    {
        var spawns = WorksOf(agent.Side, Kind.SPAWNPOINT).ToArray();
        return spawns[agent.Id % spawns.Length].Block;
    }

    private void Put(Agent agent, int block)
    {
        if (!Crowds.TryGetValue(block, out var crowd))
            Crowds.Add(block, crowd = []);
        crowd.Add(agent);
        agent.Block = block;
        News.Blocks.Add(block);
    }

    private void Lift(Agent agent)
    {
        Crowds.GetValueOrDefault(agent.Block)?.Remove(agent);
        News.Blocks.Add(agent.Block);
    }
}
