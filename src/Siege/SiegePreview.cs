using Hufu.Game.Net;
using NetMsg;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;
using PlayerData = Hufu.Game.State.PlayerData;

namespace Hufu.SiegeField;

/// <summary>Shows a siege without a server, for screenshots and benchmarks. Two armies of any size meet in the middle of the field.</summary>
public sealed class SiegePreview
{
    public const string SceneName = "WorldWarScene";

    private const int FullStrength = 2000;
    private const int Kinds = 6;
    private const double FrameSeconds = 1 / 30.0;

    private readonly Random dice = new(1);
    private readonly List<(NetMsg.WorldWarSceneBlockAgent Agent, NetMsg.WorldWarSceneForceType Side, int Block)> forces = [];

    /// <summary>Loads a map and places forces on it.</summary>
    /// <param name="map">Number of the map.</param>
    /// <param name="count">Number of forces.</param>
    /// <param name="isBottom">Whether to use the close-up view. Otherwise the camera looks from high above.</param>
    public SiegePreview(int map, int count, bool isBottom)
    {
        PlayerData.Initialize(true);
        WorldData.Initialize(true);
        var world = WorldData.Instance;
        world.FakeWorldWar = true;
        world.EnterWorldWarScene(new() { WorldWarId = LocalWorldWarData.SimulatedWar, SceneId = (uint)map, Force = NetMsg.WorldWarSceneForceType.Force1 }, WorldWarSceneType.WORLD_WAR);
        world.StartWorldWarScene();
        Scenes.Load(SceneName + map);
        new Node("Pages").Add<MenuRoot>();
        Menus.init();
        var field = WorldWarSceneController.Instance!;
        Until(() => field.HasGround);
        new WorldWarSceneFakeServer().Init();
        world.UpdateWorldWarSceneMessage();
        field.LoadWorldWarScene();
        Until(() => field.IsLoadingDone);

        var middle = new Vector3(Map.CameraZone.Width / 2, 0, Map.CameraZone.Height / 2) + Map.FrontOf(MySide) * Map.RowStep * (isBottom ? 1.5f : 2.5f);
        Tell(Muster(count, middle));
        field.CameraController.FocusOnPosition(middle);
        Frame.Step(FrameSeconds);
        if (isBottom)
            field.CameraController.Tween();
        Until(() => !field.CameraController.IsTweening, FrameSeconds);
        var figures = field.ForceNode.AllBelow<BattleView.SpriteCharacter>();
        Until(() => figures.TrueForAll(static figure => figure.isLoadingDone));
    }

    public static void Tell(WorldWarStatusAck status) => WorldData.Instance.onWorldWarSceneAck(NetMessage.Create(default, status));

    /// <summary>
    /// Returns a status update like those that the server sends in a busy second. About a fifth of the troops have moved, and the strength of another
    /// fifth has changed.
    /// </summary>
    public WorldWarStatusAck NextSecond()
    {
        var status = new WorldWarStatusAck { WorldWarId = War.WorldWarId };
        var changed = new HashSet<int>();
        for (var i = 0; i < forces.Count; i++)
        {
            var (agent, side, block) = forces[i];
            var lot = dice.Next(5);
            var next = Map.BlockConnection[block][dice.Next(Map.BlockConnection[block].Count)];
            if (lot == 0 && IsOpen(Map.GetBlockById(next)!) && !forces.Exists(other => other.Block == next && other.Side != side))
            {
                forces[i] = (agent, side, next);
                status.Agentblock.Add(new WorldWarSceneAgentBlock { Oldblockid = (uint)block, Curblockid = (uint)next });
                changed.UnionWith([block, next]);
            }
            else if (lot == 1)
            {
                agent.CurrentHealth = (uint)dice.Next(1, FullStrength);
                changed.Add(block);
            }
        }

        status.Blocks.Add(changed.Select(StateOf));
        return status;
    }

    private static bool IsOpen(WorldWarSceneBlock block) => block.BuildingType is Kind.NONE or Kind.STRONGHOLD && block.Bears(SoldierType.SOLDIER_INFANTRY);

    /// <summary>Runs frames until a condition is met.</summary>
    /// <param name="frameSeconds">Game time that passes in each frame. Use 0 while files are loading. Otherwise, the weather in the picture would
    /// depend on the loading time.</param>
    private static void Until(Func<bool> isSo, double frameSeconds = 0)
    {
        while (!isSo())
            Frame.Step(frameSeconds);
    }

    private WorldWarStatusAck Muster(int count, Vector3 middle)
    {
        var heroes = HeroHeroTable.Instance.filter(static hero => hero.PaintID != 0);
        var ground = Map.Blocks.Where(IsOpen).OrderBy(block => Vector3.Distance(block.Position, middle)).Take(count * 2).ToList();
        for (var i = 0; i < count; i++)
        {
            var block = ground[dice.Next(ground.Count)];
            var isAttacker = Vector3.Dot(block.Position - middle, Map.FrontOf(MySide)) < -Map.RowStep;
            var agent = new NetMsg.WorldWarSceneBlockAgent
            {
                HeroId = (uint)heroes[dice.Next(heroes.Count)].ID,
                SoldierType = (uint)dice.Next(Kinds),
                CurrentHealth = (uint)dice.Next(FullStrength / 4, FullStrength),
                TotalHealth = FullStrength,
            };
            forces.Add((agent, isAttacker ? NetMsg.WorldWarSceneForceType.Force1 : NetMsg.WorldWarSceneForceType.Force2, block.BlockId));
        }

        return new WorldWarStatusAck { WorldWarId = War.WorldWarId, Blocks = { forces.Select(static force => force.Block).Distinct().Select(StateOf) } };
    }

    private NetMsg.WorldWarSceneBlockState StateOf(int block)
    {
        var there = forces.FindAll(force => force.Block == block);
        return new()
        {
            BlockId = (uint)block,
            Occupied = there.FirstOrDefault().Side,
            Number = (uint)there.Count,
            Heroid = { there.Select(static force => force.Agent.HeroId) },
            Agents = { there.Select(static force => force.Agent.Clone()) },
        };
    }
}
