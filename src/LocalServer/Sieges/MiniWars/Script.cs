using System.Globalization;
using Hufu.LocalServer.Activities;
using Hufu.Tables;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;
using Step = Hufu.Tables.MiniWorldWarEventType;

namespace Hufu.LocalServer.Sieges;

/// <summary>Controls what happens during a mini war (a siege against the computer). For example, new enemies appear, or a dialog opens.</summary>
/// <remarks>The script consists of steps from two tables. The steps in miniworldwar_event are performed at fixed times. The steps in
/// miniworldwar_mini form several lists. All lists run at the same time, but the steps of a list are performed one after another. A step can have
/// several sets of parameters, for example "1,2;3,4". This step is performed twice: first with 1 and 2, then with 3 and 4.</remarks>
internal sealed class Script
{
    /// <summary><c>StarID % KindsOfStars</c> is the last digit of a star's id. This digit says what the player must do to earn the star.</summary>
    private const int KindsOfStars = 10;

    private const int FewLosses = 2;
    private const int InTime = 3;
    private const int Whole = 100;

    /// <summary>
    /// How far the script is in each of its lists of steps. Both dictionaries have the ids of the lists as keys. <c>places</c> contains the index of
    /// the next step. <c>reachedAt</c> contains the time when the previous step was completed, in seconds of the siege.
    /// </summary>
    private readonly Dictionary<int, int> places = [], reachedAt = [];

    /// <summary>
    /// The rules by which each scripted troop moves. The key is the id of the troop's leader in the table of enemies. The value is the id of the
    /// rules in the table miniworldwar_aigroup.
    /// </summary>
    private readonly Dictionary<uint, int> tactics = [];

    /// <summary>Id of the player who fights the mini war.</summary>
    public uint Ruler { get; init; }

    public int Copy { get; init; }

    /// <summary>Whether the player's client has loaded the field.</summary>
    public bool IsLoaded { get; set; }

    /// <summary>Id of the dialog that the client is showing; 0 if none.</summary>
    public uint Talk { get; set; }

    /// <summary>Ids of all changes that the script has made to the field's scenery. A client that reconnects gets them again.</summary>
    public List<uint> SceneChanges { get; } = [];

    public bool IsWaiting => !IsLoaded || Talk != 0;

    public RaidPeripheryLevelData Level(Field field) => field.Realm.Tables.Get<RaidPeripheryLevelTable>().findByCopyId(Copy)!;

    /// <summary>
    /// Returns which stars the player would get for a victory at this moment. Each bit stands for one star of the level. The bit is 1 if the player
    /// would get the star.
    /// </summary>
    public uint Stars(Field field)
    {
        var strength = field.Agents.Where(agent => agent.Duty == Duty.Led).Sum(agent => (long)agent.FullStrength);
        var losses = field.Fighters.Find(fighter => fighter.UserId == Ruler)!.Losses;
        var conditions = Claims.Numbers(Level(field).Conditions).Select(id => field.Realm.Tables.Get<MiniWorldWarStarTable>().findById((int)id)!);
        return (uint)conditions.Select((star, place) => IsMet(star) ? 1 << place : 0).Sum();

        bool IsMet(MiniWorldWarStarData star) => (star.StarID % KindsOfStars) switch
        {
            FewLosses => (long)losses * Whole <= strength * star.Param,
            InTime => field.Second <= star.Param,
            _ => true,
        };
    }

    /// <summary>
    /// Runs the steps of the script that are due in the current second of the siege. Also removes beaten troops that the script controls.
    /// </summary>
    public void Play(Field field)
    {
        field.Agents.FindAll(agent => agent is { Duty: not Duty.Led, IsAlive: false }).ForEach(field.Withdraw);
        var second = field.Second.ToString(CultureInfo.InvariantCulture);
        foreach (var due in field.Realm.Tables.Get<MiniWorldWarEventTable>().filter(row => row.ID == Copy && row.Time.Split(',').Contains(second)))
            Perform(field, due.EventID, due.Param, waited: 0);
        foreach (var flow in field.Realm.Tables.Get<MiniWorldWarMiniTable>().filter(row => row.ID == Copy).GroupBy(row => row.FlowID))
        {
            foreach (var step in flow.OrderBy(row => row.OrderID).Skip(places.GetValueOrDefault(flow.Key)))
            {
                if (Talk != 0 || field.Victor != Side.Nobody || !Perform(field, step.EventID, step.EventParam, field.Second - reachedAt.GetValueOrDefault(flow.Key)))
                    break;
                places[flow.Key] = places.GetValueOrDefault(flow.Key) + 1;
                reachedAt[flow.Key] = field.Second;
            }
        }
        foreach (var agent in field.Agents.Where(agent => agent.Duty != Duty.Led))
            field.Follow(agent, tactics[agent.Hero]);
    }

    private static IEnumerable<Agent> Scripted(Field field, int card) => field.Agents.Where(agent => agent.Duty != Duty.Led && agent.Hero == card);

    /// <summary>Performs a step. Returns false if the step has to wait.</summary>
    private bool Perform(Field field, Step step, string text, int waited)
    {
        var entries = Array.ConvertAll(text.Split(';', StringSplitOptions.RemoveEmptyEntries),
            entry => Array.ConvertAll(entry.Split(','), number => int.Parse(number, CultureInfo.InvariantCulture)));
        switch (step)
        {
            case Step.WAIT_CLIENT_LOAD_FINISH: return IsLoaded;
            case Step.TIME_BEGIN_WAIT: return waited >= entries[0][0];
            case Step.KILL_UNIT: return !entries[0].Any(card => Scripted(field, card).Any());
            case Step.HAVE_THE_BLOCK: return field.Agents.Exists(agent => agent.Duty == Duty.Led && field.Map.Distance(agent.Block, entries[0][0]) <= entries[0][1]);
            case Step.SELF_HAVE_NO_RESOURCE: return !field.Agents.Exists(agent => agent is { Duty: Duty.Led, IsAlive: true });
            case Step.FORCE1_WIN_DEAL: field.Victor = Side.Attacker; break;
            case Step.FORCE2_WIN_DEAL: field.Victor = Side.Defender; break;
        }
        foreach (var entry in entries)
            Enact(field, step, entry);
        return true;
    }

    private void Enact(Field field, Step step, int[] entry)
    {
        var news = field.News.Events;
        switch (step, entry)
        {
            case (Step.CREATE_BUILDING, [var side, var kind, var block, var health, _]):
                field.Build(block, (Kind)kind, (Side)side, health);
                break;
            case (Step.CREATE_AGENT, [var side, var card, var block, var percent, var group]):
                Raise(field, (Side)side, card, block, Math.Max(1, field.Par * percent / Whole));
                tactics[(uint)card] = group;
                break;
            case (Step.CHANGE_THE_AI_GROUP, [var card, var group]):
                tactics[(uint)card] = group;
                break;
            case (Step.CREATE_DIALOG, [var dialog, var block]):
                Talk = (uint)dialog;
                news.Dialogid.Add(Talk);
                news.Blockid.Add((uint)block);
                break;
            case (Step.NOTIFY_HERO_IS_COMING, [var heroClass]):
                news.HeroClassId.Add((uint)heroClass);
                break;
            case (Step.CREATE_EFFECT, [var effect, var block]):
                news.EffectIdAdd.Add((uint)effect);
                news.EffectBlockAdd.Add((uint)block);
                break;
            case (Step.DEDUCT_BLOOD, [var side, var percent]):
                foreach (var agent in field.Agents.Where(agent => agent.IsAlive && agent.Side == (Side)side))
                    field.Wound(agent, Math.Min(agent.Soldiers - 1, agent.FullStrength * percent / Whole));
                break;
            case (Step.CHANGE_CLIENT_ENVIRONMENT, [var change]):
                news.EnvironmentChangeId.Add((uint)change);
                SceneChanges.Add((uint)change);
                break;
            default:
                throw new InvalidDataException($"Mini war {Copy} can't take the step {step} with {entry.Length} numbers.");
        }
    }

    /// <summary>
    /// Adds a scripted troop to the siege. If the troop can't enter the given block, for example because enemies hold it, it is placed on the nearest
    /// block that it can enter.
    /// </summary>
    private static void Raise(Field field, Side side, int card, int block, int strength)
    {
        var leader = field.Realm.Tables.Get<EnemyEnemyTable>().findById(card)!;
        var agent = new Agent
        {
            Lord = field.Enrol(field.Realm.Text(leader.Name1), field.Fighters[0].Level, side),
            Side = side,
            Duty = Duty.Stand,
            Kind = leader.SoldierType,
            Hero = (uint)card,
            Soldiers = strength,
            FullStrength = strength,
        };
        agent.Block = field.Map.Blocks.Select(row => row.ID).Where(free => field.Map.MayEnter(free, agent.Kind) && !field.IsHeldAgainst(free, agent))
            .MinBy(free => field.Map.Distance(free, block));
        field.Enlist(agent);
    }
}
