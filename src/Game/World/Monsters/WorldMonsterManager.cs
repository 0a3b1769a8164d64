/*
 * Keeps the figures on the map in step with quests, adventures, the gauntlet, resource guards,
 * challenges and invaders. LoadWorldMonster clears the map and runs the change handlers over the
 * current data; Follow ties the same handlers to later events. A handler turns its data into a
 * Look, or null if nothing should stand there, and Show then keeps, replaces or removes the
 * figure. Type, DataUID and WareId together identify a figure. Removal goes through
 * DeleteWorldMonster, which keeps the list, the labels and the nodes in agreement.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.World.WorldMonster;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;
using QuestType = NetMsg.QuestType;

namespace Hufu.Game.World;

/// <summary>
/// Shows a figure on the world map for each monster, each challenger and each place that the player can search. Updates the figures when the player's
/// data changes.
/// </summary>
public sealed class WorldMonsterManager : WorldPart<WorldMonsterManager>
{
    private const float TapWidth = 28;
    private const float TapHeight = 22;
    /// <summary>
    /// Equals the default of WorldMonster.WareId. Kinds other than adventures are stored with it,
    /// and Show finds them again by it.
    /// </summary>
    private const int NoWare = -1;

    private readonly List<WorldMonster> monsters = [];

    /// <summary>
    /// A live view of the list, not a copy. Code that deletes figures while it loops over this must
    /// copy it first.
    /// </summary>
    public IReadOnlyList<WorldMonster> Monsters => monsters;

    private static WorldNamePanel? Names => WorldNamePanel.Instance;

    /// <summary>Removes all figures and creates them again from the current data of the player and the world.</summary>
    public void LoadWorldMonster()
    {
        // Ends because DeleteWorldMonster takes the figure out of the list, which makes the one
        // before it the last.
        while (monsters is [.., var last])
            DeleteWorldMonster(last);
        StartFollowing();
        foreach (var quest in Player.Quest)
            OnQuestChanged(quest);
        OnAdventuresTold();
        OnChallengesChanged([.. Player.HeroChallengeData.HeroChallengeEvents.Keys]);
        OnCycleEnemyChanged();
        OnGuardsChanged([.. Player.ResourceMonsterData.Select(static guard => guard.ResourceSoldier.Enemyid)]);
        OnInvadersChanged([.. World.BarbariansMonsters.Values.SelectMany(static legion => legion.PointPaths.Keys)]);
    }

    /// <summary>The figure of the player's current enemy in the gauntlet, a series of battles.</summary>
    public WorldMonster? CycleEnemy => GetWorldMonster(MonsterType.CYCLE_BATTLE, (ulong)Player.CycleBattleData.CurrentRound);

    /// <summary>
    /// Takes the combined id, not a DataUID: a QUEST_DISCOVERY (3) with DataUID 5 has the id 3 *
    /// 268435456 + 5 = 805306373.
    /// </summary>
    public WorldMonster? GetWorldMonster(long monsterId) => monsters.Find(monster => monster.MonsterId == monsterId);

    /// <summary>
    /// Ignores the giver, so it returns the first match if two givers have adventures with the same
    /// event id. Use the overload with wareId for adventures.
    /// </summary>
    public WorldMonster? GetWorldMonster(MonsterType type, ulong dataId) => monsters.Find(monster => monster.Type == type && monster.DataUID == dataId);

    public WorldMonster? GetWorldMonster(MonsterType type, ulong dataId, int wareId) =>
        monsters.Find(monster => monster.Type == type && monster.DataUID == dataId && monster.WareId == wareId);

    /// <summary>Removes a figure and its label from the map.</summary>
    public void DeleteWorldMonster(WorldMonster? monster)
    {
        // Accepts null, so that callers can pass on the result of a search unchecked. A figure
        // that is no longer listed is ignored, so a second call does nothing.
        if (monster == null || !monsters.Remove(monster))
            return;
        Names?.RemoveMonsterName(monster);
        WorldFigures.Remove(monster.Node);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnQuestChanged, OnQuestChanged);
        on.Hear(Player.OnQuestListAction, DropLostQuests);
        on.Hear(Player.AdvDataNew.OnGetAdvantureInfo, OnAdventuresTold);
        on.Hear(Player.AdvDataNew.OnEventChange, OnAdventureChanged);
        on.Hear<Const.AdvantureEventArgs>(Const.UIEvents.EVENT_ADVANTURE_EVENT_BATTLE, RideToFoes);
        on.Hear(Player.AdvDataNew.OnRemoveEvent, adventure => DeleteWorldMonster(FigureOf(adventure)));
        on.Hear<Const.AdvEventUpdate>(Const.UIEvents.ADVNTURE_ADD_EVENT, added => OnAdventureChanged(added.data));
        on.Hear([Player.CycleBattleData.OnCycleBattleChange], DropPastRound);
        on.Hear(Player.CycleBattleData.OnCycleBattleEnemyChange, OnCycleEnemyChanged);
        on.Hear(Player.OnResourceMonsterChange, OnGuardsChanged);
        on.Hear(Player.HeroChallengeData.OnHeroChallengeUpdate, OnChallengesChanged);
        // Deletions can share the handler for updates: a deleted challenge is no longer found by
        // its id, which gives a null look and removes the figure.
        on.Hear(Player.HeroChallengeData.OnHeroChallengeDel, OnChallengesChanged);
        on.Hear(World.OnBarbariansMonsterChange, OnInvadersChanged);
    }

    private void OnQuestChanged(LocalQuestData quest)
    {
        var id = (ulong)quest.UID;
        // A quest that is ready to submit keeps its figure. In any other state outside progress,
        // the null look below removes it.
        var isOpen = quest.IsInProgress || quest.CanSubmit();
        if (quest is { QuestType: QuestType.BattleCateran, QuestData.Battle: { } battle })
        {
            Show(MonsterType.QUEST_BATTLE, id, isOpen ? new Look("WorldMonster2", (int)battle.EnemyPath, battle.Percent) : null);
        }
        else if (quest is { QuestType: QuestType.BattleTeam, QuestData.BattleTeam: { } rival })
        {
            Show(MonsterType.QUEST_BATTLE, id, isOpen ? new Look("WorldMonster1", (int)rival.EnemyPath, rival.Percent) : null);
        }
        else if (quest is { QuestType: QuestType.Discovery, QuestData.Discovery: { EnemyPath: not 0 } search })
        {
            var look = new Look(quest.IsSearchForHero ? "WorldMonster3" : "WorldMonster4", (int)search.EnemyPath, search.Percent);
            Show(MonsterType.QUEST_DISCOVERY, id, isOpen ? look : null);
        }
    }

    /// <summary>
    /// Starts from the figures and not from the quests, because a quest that has left the list
    /// can't be passed to OnQuestChanged any more.
    /// </summary>
    private void DropLostQuests() => Drop(static monster =>
        monster.Type is MonsterType.QUEST_BATTLE or MonsterType.QUEST_DISCOVERY && Player.GetQuestByUid((long)monster.DataUID) == null);

    private void OnAdventuresTold()
    {
        // The loop below only sees events that still exist, so figures of vanished events must be
        // dropped separately.
        Drop(static monster =>
            monster.Type == MonsterType.ADVANTURE_EVENT_CONTINUEOUS_BATTLE && Player.AdvDataNew.getEvent(monster.WareId, (int)monster.DataUID) == null);
        Player.AdvDataNew.getEvents().ForEach(OnAdventureChanged);
    }

    private void OnAdventureChanged(Adventure? adventure)
    {
        if (adventure is not { BaseData: { Type: NewAdvEventType.CONTINUOUS_BATTLE, SubType: not NewAdvEventSubType.LAND_CHALLENGE } })
            return;
        // A status other than FINISHED and OCCURS leaves the map as it is.
        if (adventure.Status == NewAdvEventState.FINISHED)
        {
            DeleteWorldMonster(FigureOf(adventure));
        }
        else if (adventure.Status == NewAdvEventState.OCCURS)
        {
            var look = new Look("WorldMonster6", (int)adventure.EnemyPath, adventure.EnemyOnPathPercent);
            Show(MonsterType.ADVANTURE_EVENT_CONTINUEOUS_BATTLE, (ulong)adventure.EventId, look, adventure.WareId);
        }
    }

    private WorldMonster? FigureOf(Adventure adventure) =>
        GetWorldMonster(MonsterType.ADVANTURE_EVENT_CONTINUEOUS_BATTLE, (ulong)adventure.EventId, adventure.WareId);

    private void RideToFoes(Const.AdvantureEventArgs order)
    {
        Player.AdvDataNew.isFirstReachHero = true;
        AdventureWays.CloseLists();
        // Passes an id into the world, not the figure: GotoMonster looks it up again when the
        // callback runs.
        if (GetWorldMonster(MonsterType.ADVANTURE_EVENT_CONTINUEOUS_BATTLE, order.Id, order.WareId) is { } monster)
            Util.EnterWorld(() => WorldManager.Player?.GotoMonster(monster.MonsterId));
        else
            Log.Warning($"invalid adv battle event {order.Id}, can't find monster.");
    }

    private void DropPastRound() => Drop(static monster => monster.Type == MonsterType.CYCLE_BATTLE && (int)monster.DataUID != Player.CycleBattleData.CurrentRound);

    private void OnCycleEnemyChanged()
    {
        var cycle = Player.CycleBattleData;
        // Show only finds a figure with the same round. When round 3 gives way to 4, it would look
        // for 4 and leave the figure of 3 standing.
        DropPastRound();
        var isOn = cycle.CurrentDifficulty != 0 && cycle.CurrentRound != 0;
        Show(MonsterType.CYCLE_BATTLE, (ulong)cycle.CurrentRound, isOn ? new Look("WorldMonster1", cycle.EnemyPath, cycle.Percent) : null);
    }

    private void OnGuardsChanged(List<ulong> ids)
    {
        foreach (var id in ids)
        {
            var guard = Player.GetResourceMonsterData(id);
            Show(MonsterType.RESOURCE_MONSTER, id,
                guard?.ResourceSoldier is { } told ? new Look($"WorldMonster1_{told.Enemytype}", (int)told.Enemypath, told.Enemypercent) : null);
            // Called even when Show has changed nothing, so that the label follows data other than
            // the position.
            Names?.UpdateResourceMonsterName(guard, id);
        }
    }

    private void OnChallengesChanged(List<ulong> ids)
    {
        foreach (var id in ids)
        {
            var challenge = Player.HeroChallengeData.HeroChallengeEvents.GetValueOrDefault(id);
            Show(MonsterType.HERO_CHALLENGE, id, challenge == null ? null : new Look("WorldMonster5", challenge.Path, challenge.Percent));
            Names?.UpdateHeroChallengeName(challenge);
        }
    }

    private void OnInvadersChanged(List<ulong> points)
    {
        foreach (var point in points)
        {
            var legion = World.GetBarbariansMonsterByPoint(point);
            // Deleted first because Show compares only the position. Otherwise a new troop model
            // at the same place would not appear.
            DeleteWorldMonster(GetWorldMonster(MonsterType.BARBARIANS_MONSTER, point));
            if (legion is { Troop: { } troop } && legion.PointPaths[point].Path is { } place)
                Show(MonsterType.BARBARIANS_MONSTER, point, new Look(troop.TroopModel, (int)place.PathId, place.PathPercent));
            Names?.UpdateBarbariansMonsterName(legion, point);
        }
    }

    /// <summary>
    /// FindAll returns a separate list, so deleting from monsters during the loop is allowed.
    /// </summary>
    private void Drop(Predicate<WorldMonster> isGone) => monsters.FindAll(isGone).ForEach(DeleteWorldMonster);

    /// <summary>Shows a figure beside a road, moves it to a new position, or removes it.</summary>
    /// <param name="id">Id of the quest, adventure or other thing that the figure belongs to.</param>
    /// <param name="look">Model and position of the figure. Null to remove the figure.</param>
    /// <param name="ware">Only used for adventures: id of the giver of the adventure in the NewAdvWareHouseTable. This isn't the id of a hero, even
    /// if the giver is a hero.</param>
    private void Show(MonsterType type, ulong id, Look? look, int ware = NoWare)
    {
        var former = GetWorldMonster(type, id, ware);
        // Keeps an unchanged figure where it is. Roadside.Place picks side and distance at random,
        // so a figure at road 12, 0.4 that was built again for the same 0.4 could jump across the
        // road. A null look never matches and goes on to the removal.
        if (former != null && former.PathId == look?.Road && former.PathPercent == look.Percent)
            return;
        DeleteWorldMonster(former);
        if (look == null || WorldPathManager.Instance?.GetPath(look.Road) is not { } road)
            return;
        var node = new Node($"worldmonster{(int)type}_{id}", Node) { Layer = Const.LAYER_MONSTERS };
        if (WorldFigures.Dress(node, $"Character/{look.Model}") is not { } body)
        {
            // The node already hangs under the manager's node, so it must be taken away again if
            // there is no body for the model.
            node.DestroyNow();
            return;
        }

        body.Get<ClipPlayer>()?.Play(AgentFigure.Idle);
        Roadside.Place(node, road, look.Percent);
        WorldFigures.LetTap(node, TapWidth, TapHeight);
        // Stores the position from the look, not the place where Roadside found dry ground,
        // because the next Show compares it with the data. Listed last, so the list holds only
        // figures that have a body and a place.
        monsters.Add(node.Add(new WorldMonster { Type = type, DataUID = id, WareId = ware, PathId = look.Road, PathPercent = look.Percent }));
    }

    /// <summary>
    /// Model is a name below Character/. Percent is the share of the road from its start, so 0.25
    /// is a quarter of the way.
    /// </summary>
    private sealed record Look(string Model, int Road, float Percent);
}
