using Hufu.LocalServer.World;
using NetMsg;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.LocalServer.Sieges;

/// <summary>
/// The field of a siege. It advances second by second. In each second, troops can return, get orders, march, fight and get supplies.
/// </summary>
internal sealed class Field
{
    /// <summary>
    /// Number of soldiers in a typical troop. The strength of buildings in the design tables is meant for troops of this size. If the troops in a
    /// siege are larger, the buildings there are made stronger in the same proportion.
    /// </summary>
    public const int UsualStrength = 2_000;

    [NotStored]
    private Dictionary<int, List<Agent>>? crowds;

    [NotStored]
    private Dictionary<int, Works>? worksByBlock;

    [NotStored]
    private SiegeRules? rules;

    public Realm Realm { get; init; } = null!;

    public int Scene { get; init; }

    /// <summary>Seconds until a beaten troop returns. If 0, the troop's soldier type determines this time.</summary>
    public int Regrouping { get; init; }

    /// <summary>
    /// The city level of both sides in a siege that was saved by an earlier version of the game. In newer sieges this is 0, because each side has its
    /// own city level.
    /// </summary>
    [field: StoredAs("CityLevel")]
    private uint LevelOfBoth { get; init; }

    public int Second { get; private set; }

    /// <summary>
    /// Number of soldiers in a typical troop of this siege. The damage that buildings deal and take is adjusted to this number, so that buildings are
    /// equally strong against small and large troops.
    /// </summary>
    public int Par { get; private set; } = UsualStrength;

    public List<Fighter> Fighters { get; } = [];

    public List<Agent> Agents { get; } = [];

    public List<Works> Works { get; } = [];

    /// <summary>The attackers' army, followed by the defenders' army.</summary>
    public Army[] Armies { get; init; } = [new(), new()];

    public Happenings News { get; private set; } = new();

    /// <summary>The side that has won; <see cref="Side.Nobody"/> until then.</summary>
    public Side Victor { get; set; }

    public SiegeRules Rules => rules ??= SiegeRules.Of(Realm.Tables);

    public SiegeMap Map => Rules.Map(Scene);

    private Dictionary<int, List<Agent>> Crowds =>
        crowds ??= Agents.Where(agent => agent.IsAlive).GroupBy(agent => agent.Block).ToDictionary(crowd => crowd.Key, crowd => crowd.ToList());

    public Army Army(Side side) => Armies[(int)side - 1];

    /// <summary>Returns the capacities of a side's barns and barracks, which depend on the level of its city.</summary>
    public Tables.WorldWarBaseData Stores(Side side)
    {
        if (LevelOfBoth > 0)
            return Rules.Stores(LevelOfBoth);
        return Rules.Stores(side == Side.Nobody ? 1 : Army(side).CityLevel);
    }

    /// <summary>Returns the troops on a block (a hexagon of the siege's map). They all belong to the same side.</summary>
    public IReadOnlyList<Agent> On(int block) => Crowds.TryGetValue(block, out var crowd) ? crowd : Array.Empty<Agent>();

    public Side Holder(int block) => On(block) is [var first, ..] ? first.Side : Side.Nobody;

    public Works? WorksOn(int block) => (worksByBlock ??= Works.ToDictionary(works => works.Block)).GetValueOrDefault(block);

    public IEnumerable<Works> WorksOf(Side side, Kind kind) => Works.Where(works => works.Side == side && works.Kind == kind);

    public bool IsSafe(int block) => WorksOn(block)?.Kind == Kind.SPAWNPOINT;

    /// <summary>Whether enemies or their fortifications on a block prevent the troop from entering it.</summary>
    public bool IsHeldAgainst(int block, Agent agent) => Holder(block) == agent.Enemy || WorksOn(block)?.StandsAgainst(agent.Side) == true;

    /// <summary>Whether a building supports a troop: it belongs to the same side, isn't destroyed and is close enough.</summary>
    public bool Serves(Works works, Agent agent) =>
        works.Side == agent.Side && works.Health > 0 && Map.Distance(agent.Block, works.Block) <= Rules.Of(works.Kind).EffectRadius.FirstOrDefault();

    public int SecondsTo(int second) => Math.Max(0, second - Second);

    /// <summary>
    /// Returns how many of a troop's soldiers can fight now, as a fraction from 0 to 1. After a defeat, the fraction starts at 0. It rises until all
    /// soldiers are ready and the troop returns to the siege.
    /// </summary>
    public double Gathered(Agent agent) => agent.IsAlive ? 1 : 1 - (double)SecondsTo(agent.Rebirth) / SecondsToRegroup(agent);

    /// <summary>Adds a building to a block, and removes the building that was there.</summary>
    /// <param name="block">The block.</param>
    /// <param name="kind">Type of building.</param>
    /// <param name="side">The side that owns the building.</param>
    /// <param name="strength">The building's health; 0 for the value from the design tables.</param>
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

    /// <summary>Adds a troop to the siege's map. A troop without a position starts at a spawn point of its side.</summary>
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

    /// <summary>
    /// Adapts the size of the computer's troops to the size of a player's troop. The current and the maximum number of soldiers change by the same
    /// factor, so a half-full troop stays half full. Computer troops that join the siege later are adapted too.
    /// </summary>
    /// <param name="strength">Number of soldiers in the player's troop when it is complete.</param>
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
        // Each second, a different troop acts first, so that neither side has a lasting advantage.
        for (var turn = 0; turn < Agents.Count && Victor == Side.Nobody; turn++)
            Act(Agents[(turn + Second) % Agents.Count]);
        this.LetTowersShoot();
        this.Supply();
    }

    /// <summary>Returns everything that has happened since the last call.</summary>
    public Happenings TakeNews()
    {
        var told = News;
        News = new Happenings();
        return told;
    }

    /// <summary>
    /// Removes a beaten troop from the fight and moves it to a spawn point. After some time, it can fight again with its full strength.
    /// </summary>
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

    /// <summary>Moves a troop along its path. It stops in front of enemies or their fortifications until these are gone.</summary>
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
