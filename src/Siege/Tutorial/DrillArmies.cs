using NetMsg;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;
using Side = Hufu.Game.Sieges.WorldWarSceneForceType;

namespace Hufu.SiegeField;

/// <summary>
/// Who fights beside the player in the tutorial's siege, and against him. Most hold their posts; some march between the camp of their side and
/// the front. They never decide it, for whoever is spent is relieved. Only before the player's own troop the enemy falls back, and once it has
/// broken the base, the siege is won.
/// </summary>
internal sealed class DrillArmies(WorldWarSceneFakeServer server)
{
    private const int FullStrength = 1000;

    /// <summary>Fighters lose up to this share of their men in a second, and are relieved when so many are left.</summary>
    private const float Loss = 0.08f;
    private const float Spent = 0.3f;

    /// <summary>The player's troop fells one man for so many of its own in a second, and so large a share of one team.</summary>
    private const int MenToABlow = 10;
    private const float Blow = 0.3f;

    /// <summary>What it takes from a tower or the base in a second.</summary>
    private const int BlowAtWorks = 2500;

    /// <summary>Grain that the attackers eat in a second. The defenders live on what their city has.</summary>
    private const int Ration = 20;

    /// <summary>So many of its own fall to a tower's arrow.</summary>
    private const int MenToAShot = 5;

    /// <summary>They fight at and before the three gates. Round the buildings of which the lesson tells the ground stays clear.</summary>
    private static readonly Army attackers = new(Side.FORCE_1, new(12, 2),
    [
        new(10, 13, 14),
        new(5, 12, 12),
        new(15, 12, 11),
        new(8, 12, 9),
        new(13, 11, 10),
        new(17, 12, 7),
        new(7, 9, 8),
        new(14, 7, 6),
        new(13, 9, 3, IsMarching: true),
        new(8, 10, 3, IsMarching: true),
    ]);

    private static readonly Army defenders = new(Side.FORCE_2, new(12, 17),
    [
        new(10, 14, 15),
        new(5, 13, 13),
        new(15, 13, 12),
        new(7, 12, 6),
        new(14, 12, 7),
        new(13, 15, 8),
        new(8, 14, 9),
        new(17, 14, 8),
        new(2, 14, 6),
        new(7, 14, 4, IsMarching: true),
        new(16, 14, 4, IsMarching: true),
    ]);

    /// <summary>Dong Zhuo and Zhang Jiao: the prologue tells of their end.</summary>
    private static readonly int[] fallen = [27, 30];

    private readonly List<Troops> all = [];
    private readonly WorldWarScenePathFinder paths = new();
    private readonly Random dice = new(1);

    /// <summary>The blocks on which something has happened in this second.</summary>
    private readonly HashSet<int> changed = [];

    private WorldWarStatusAck news = new();
    private int second;
    private int? ownBlock;
    private bool isWon;

    /// <summary>What they do in one second.</summary>
    public void Tick()
    {
        second++;
        news = new WorldWarStatusAck();
        changed.Clear();
        if (all.Count == 0)
            Muster();
        foreach (var troops in all)
        {
            March(troops);
            Fight(troops);
        }

        foreach (var own in War.MyForces.Values)
            StrikeFor(own);
        LetTowersShoot();
        Use(server.Sums.Provisions, Side.FORCE_1, Ration);
        news.Blocks.Add(changed.Select(StateOf));
        server.Tell(news);
        if (isWon)
            WorldWarSceneFakeServer.EndInVictory();
    }

    /// <summary>The player's troop can't enter a block that foes hold, or on which a tower or the base of theirs stands.</summary>
    public bool Bars(int block) => IsHeldAgainst(MySide, block) || StandsAgainstPlayer(block);

    private static bool StandsAgainstPlayer(int block) =>
        War.GetBuildingState(block) is { } works && works.Occupied != Side.FORCE_NONE && works.Occupied != MySide && WorldWarSceneForce.BuildingCanAttack(works);

    private static void Use(IList<uint> stores, Side side, int amount)
    {
        var index = side == Side.FORCE_1 ? 0 : 1;
        stores[index] -= Math.Min(stores[index], (uint)amount);
    }

    private static int HomeOf(HeroHeroData hero) => HeroHeroClassTable.Instance.findById(hero.Class)?.Force ?? 0;

    /// <summary>Each country's own heroes lead first, and the player meets none of his.</summary>
    private void Muster()
    {
        var war = WorldData.Instance.Drill;
        var heroes = HeroHeroTable.Instance.filter(static hero => hero.Use && !fallen.Contains(hero.Class) && Player.GetHeroesByClass(hero.Class).Count == 0)
            .DistinctBy(static hero => hero.Class).ToList();
        Raise(attackers, war?.Force1, war?.Force2, DrillFigures.TroopsOfSide - War.MyForces.Count);
        Raise(defenders, war?.Force2, war?.Force1, DrillFigures.TroopsOfSide);
        changed.UnionWith(all.Select(static troops => troops.Block));

        void Raise(Army army, int? country, int? enemy, int count)
        {
            var leaders = heroes.Where(hero => HomeOf(hero) != enemy).OrderByDescending(hero => HomeOf(hero) == country);
            var camp = army.Camp with { Teams = count - army.Posts.Sum(static post => post.Teams) };
            all.AddRange(leaders.Zip(army.Posts.Prepend(camp), (leader, post) => new Troops(army.Side, leader, post, camp.Block)));
            heroes.RemoveAll(hero => all.Exists(troops => troops.Leader == hero));
        }
    }

    private bool IsHeldAgainst(Side side, int block) => all.Exists(other => other.Block == block && other.Side != side) || (side != MySide && block == server.OwnBlock);

    private bool IsBesideFoe(Troops troops) => Map.BlockConnection[troops.Block].Exists(block => IsHeldAgainst(troops.Side, block));

    /// <summary>To the post and back to the camp, without end.</summary>
    private void March(Troops troops)
    {
        if (!troops.Post.IsMarching || second < troops.NextStep)
            return;
        if (troops.Block == troops.Goal)
            troops.Goal = troops.Goal == troops.Camp ? troops.Post.Block : troops.Camp;
        Step(troops, troops.Goal);
        troops.NextStep = second + WorldWarAgentTable.Instance.findBySoldierType(troops.Leader.SoldierType)!.MoveCD;
    }

    /// <summary>They wait if there is no way, or somebody stands in it.</summary>
    private void Step(Troops troops, int goal)
    {
        if (paths.GeneratePath(Map, troops.Block, goal, troops.Leader.SoldierType) is not [var next, ..] || IsHeldAgainst(troops.Side, next))
            return;
        news.Agentblock.Add(new WorldWarSceneAgentBlock { Oldblockid = (uint)troops.Block, Curblockid = (uint)next });
        changed.UnionWith([troops.Block, next]);
        troops.Block = next;
    }

    private void Fight(Troops troops)
    {
        if (!IsBesideFoe(troops))
            return;
        changed.Add(troops.Block);
        troops.Strength -= Loss * dice.NextSingle();
        if (troops.Strength < Spent)
            Relieve(troops);
    }

    /// <summary>Fresh ones come up from behind.</summary>
    private void Relieve(Troops troops)
    {
        troops.Strength = 1;
        Use(server.Sums.Soldiers, troops.Side, troops.Post.Teams);
        if (paths.GeneratePath(Map, troops.Block, troops.Camp, troops.Leader.SoldierType) is [var behind, ..])
            news.Agentblock.Add(new WorldWarSceneAgentBlock { Oldblockid = (uint)behind, Curblockid = (uint)troops.Block });
    }

    /// <summary>The player's troop strikes who is ahead of it or beside it, until they flee. Friends share their block with it.</summary>
    private void StrikeFor(WorldWarSceneMyForce own)
    {
        if (server.OwnBlock != ownBlock)
        {
            changed.Add(server.OwnBlock);
            if (ownBlock is { } before)
                changed.Add(before);
            ownBlock = server.OwnBlock;
        }

        if (FoeOf(own) is not { } struck || !Bars(struck.BlockId))
            return;
        var isHeld = IsHeldAgainst(MySide, struck.BlockId);
        var blow = isHeld ? own.Health / MenToABlow + 1 : BlowAtWorks;
        news.Attacks.Add(new WorldWarSceneAgentAttack { AgentId = (uint)own.UID, BlockId = (uint)struck.BlockId, AttackOnBlock = (uint)blow });
        if (isHeld)
            Weaken(struck.BlockId, own, blow);
        else
            Batter(struck, blow);
    }

    /// <summary>On the march what lies next on its way; otherwise whom it has turned against.</summary>
    private static WorldWarSceneBlock? FoeOf(WorldWarSceneMyForce own)
    {
        if (own.Path is [var next, ..])
            return Map.GetBlockById(next);
        return WorldWarSceneController.Instance?.GetMyForceByUid(own.UID) is { IsMoving: false } force ? force.Foe : null;
    }

    private void Weaken(int block, WorldWarSceneMyForce own, int blow)
    {
        server.Kills += blow;
        server.Lose(1);
        foreach (var foe in all.FindAll(troops => troops.Side != MySide && troops.Block == block))
        {
            foe.Strength -= Blow / foe.Post.Teams;
            if (foe.Strength < Spent + Loss)
                DriveOff(foe, own);
        }
    }

    /// <summary>A tower or the base crumbles, while those on its walls strike back. With the base the siege is won.</summary>
    private void Batter(WorldWarSceneBlock works, int blow)
    {
        server.Lose(1);
        var state = server.Damage(works, blow);
        news.Buildings.Add(state);
        isWon |= works.BuildingType == Kind.BASE && state.CurrentHealth == 0;
    }

    /// <summary>They gather in their camp and stay there. Once the player has taken that too, they are gone.</summary>
    private void DriveOff(Troops foe, WorldWarSceneMyForce own)
    {
        if (foe.Block == foe.Camp || server.OwnBlock == foe.Camp)
            all.Remove(foe);
        changed.UnionWith([foe.Block, foe.Camp]);
        foe.Block = foe.Camp;
        foe.Strength = 1;
        foe.NextStep = int.MaxValue;
        var team = Util.GetTeamName(TroopPageType.TEAM, (int)own.LegionIdOrTeamPos);
        MenuHelper.ShowChatTooFastIndicator(Util.Fill("LOC_UI_SIEGE_FOE_GONE", Util._T(foe.Leader.Name1), team));
    }

    /// <summary>At the player's troop first: he was told to mind them.</summary>
    private void LetTowersShoot()
    {
        var rule = WorldWarBuildingTable.Instance.find(static row => row.BuildingType == Kind.TOWER)!;
        foreach (var tower in Map.Blocks)
        {
            if (tower.BuildingType != Kind.TOWER || (second + tower.BlockId) % rule.EffectCD[0] != 0)
                continue;
            if (War.GetBuildingState(tower.BlockId) is { IsDestroyed: true })
                continue;
            if (tower.BuildingTypeForce != MySide && IsInReach(server.OwnBlock) && server.Lose(MenToAShot) is > 0 and var men)
                Shoot(tower, server.OwnBlock, men);
            else if (all.Find(troops => troops.Side != tower.BuildingTypeForce && IsInReach(troops.Block)) is { } victim)
                Shoot(tower, victim.Block, rule.Effect[0]);

            bool IsInReach(int block) => tower.WayTo(Map.GetBlockById(block)!).Length() < (rule.EffectRadius[0] + 0.5f) * Map.RowStep;
        }
    }

    private void Shoot(WorldWarSceneBlock tower, int block, int men)
    {
        var state = news.Buildings.FirstOrDefault(told => told.BlockId == tower.BlockId);
        if (state == null)
            news.Buildings.Add(state = server.Building(tower, (NetMsg.WorldWarSceneForceType)tower.BuildingTypeForce));
        state.Effect.Add(new WorldWarSceneBuildingEffect { BlockId = (uint)block, Effect = (uint)men });
    }

    /// <summary>One leader is told of for all who hold a block. The player's troop holds one like any other.</summary>
    private NetMsg.WorldWarSceneBlockState StateOf(int block)
    {
        var there = all.FindAll(troops => troops.Block == block);
        var isOwn = block == server.OwnBlock;
        var holder = isOwn ? MySide : there.FirstOrDefault()?.Side ?? Map.GetBlockById(block)!.BuildingTypeForce;
        return new()
        {
            BlockId = (uint)block,
            Occupied = (NetMsg.WorldWarSceneForceType)holder,
            Number = (uint)(there.Sum(static troops => troops.Post.Teams) + (isOwn ? 1 : 0)),
            Heroid = { there.Select(static troops => (uint)troops.Leader.ID) },
            Agents =
            {
                there.Select(static troops => new NetMsg.WorldWarSceneBlockAgent
                {
                    HeroId = (uint)troops.Leader.ID,
                    SoldierType = (uint)troops.Leader.SoldierType,
                    CurrentHealth = (uint)(troops.Strength * FullStrength),
                    TotalHealth = FullStrength,
                }),
            },
        };
    }

    /// <param name="Camp">Where all wait who have no post.</param>
    private sealed record Army(Side Side, Post Camp, Post[] Posts);

    /// <param name="IsMarching">They only come to it and go back.</param>
    private readonly record struct Post(int Column, int Row, int Teams = 0, bool IsMarching = false)
    {
        public int Block => Map.WorldWarBlocks[Column, Row]!.BlockId;
    }

    /// <summary>So many teams that go together under one leader.</summary>
    private sealed class Troops(Side side, HeroHeroData leader, Post post, int camp)
    {
        public Side Side { get; } = side;

        public HeroHeroData Leader { get; } = leader;

        public Post Post { get; } = post;

        public int Camp { get; } = camp;

        public int Block { get; set; } = post.IsMarching ? camp : post.Block;

        public int Goal { get; set; } = camp;

        public int NextStep { get; set; }

        /// <summary>The share of its men that can still fight.</summary>
        public float Strength { get; set; } = 1;
    }
}
