namespace Hufu.SiegeField;

/// <summary>Shows the player's forces on the map of a siege. Arrows show where each force marches next and which hexagon it is attacking.</summary>
internal sealed class OwnForces(WorldWarSceneForceFactory factory, WorldWarSceneController field)
{
    private const float SecondsOfFight = 4;
    private const float FightLift = 0.6f;

    /// <summary>If several of the player's forces share a block, they stand this far from its center, as a fraction of the block's radius.</summary>
    private const float SeatReach = 0.55f;

    private readonly Dictionary<int, Belongings> all = [];

    /// <summary>The visible figure of each force, by the id of the force.</summary>
    public Dictionary<int, WorldWarSceneForce> Models { get; } = [];

    /// <summary>
    /// Call this once per frame. Updates positions, arrows and marks, and creates the figures of forces that have just joined the siege.
    /// </summary>
    public void Update()
    {
        foreach (var record in War.MyForces.Values)
        {
            if ((all.GetValueOrDefault(record.UID) ?? AddMyForceResources(record)) is not { } own)
                continue;
            var model = Models[record.UID];
            model.TakeSeat(SeatOf(record));
            own.Direction.Point(model.CurrentBlock, NextBlockOf(model, record) ?? model.CurrentBlock);
            own.AttackingArrow.Active = Time.Now < own.FightEnd;
            Menus.sendEvent(Const.UIEvents.EVENT_WORLD_WAR_SCENE_UPDATE_MY_FORCE, own.Told);
        }
    }

    /// <summary>
    /// Switches the forces to the given view. Each force has two figures, one for each view. Only the figure for the given view is shown.
    /// </summary>
    /// <param name="isBottom">True for the close-up view, false for the view from above.</param>
    public void Show(bool isBottom)
    {
        foreach (var (uid, own) in all)
        {
            var before = Models[uid];
            var model = Models[uid] = isBottom ? own.Bottom : own.Top;
            if (model == before)
                continue;
            before.Node.Active = false;
            model.Node.Active = true;
            model.TakeSeat(SeatOf(own.Told.force));
            model.Relieve(before);
        }
    }

    /// <summary>Returns the average position of the player's forces on a block; null if there are none.</summary>
    public Vector3? PlaceOn(int block)
    {
        var sum = Vector3.Zero;
        var count = 0;
        foreach (var model in Models.Values)
        {
            if (model.Record!.CurrentBlock != block)
                continue;
            sum += model.Flag.Position;
            count++;
        }

        return count > 0 ? sum / count : null;
    }

    public void UpdateMyForceAgents(List<int> agents)
    {
        foreach (var uid in agents)
        {
            if (Models.GetValueOrDefault(uid) is not { Record: { } record } model || Map.GetBlockById(record.CurrentBlock) is not { } block)
                continue;
            field.BlockPanel.Refresh(model.TargetBlock.BlockId);
            field.BlockPanel.Refresh(block.BlockId);
            TellReinforcements(all[uid], record, block);
            if (record.IsRebirth)
            {
                model.Rebirth(block);
                Deselect(model);
            }
            else if (block != model.TargetBlock && record.IsBeaten)
            {
                EffectPool.Play(Templates.Folder + "Rout", field.BuildingNode, model.Flag.Position);
                model.Init(block);
                Deselect(model);
            }
            else if (block != model.TargetBlock && !Map.AreNeighbours(model.TargetBlock, block))
            {
                model.Init(block);
            }
            else
            {
                model.GoTo(block);
            }
        }

        Menus.sendEvent(Const.UIEvents.EVENT_UPDATE_WORLDWAR_SCENE_HEALTHBAR);
    }

    public void UpdateAttackInfos(List<WorldWarSceneAttackInfo> fights)
    {
        foreach (var fight in fights)
        {
            if (!all.TryGetValue(fight.AgentId, out var own) || Map.GetBlockById(fight.BlockId) is not { } foe)
                continue;
            var from = Models[fight.AgentId].TargetBlock;
            own.FightEnd = Time.Now + SecondsOfFight;
            if (from != foe)
                own.AttackingArrow.ShowBetween(from, foe, FightLift);
            if (fight.AttackOnBlock > 0)
                field.BlockPanel.CreateDamage(foe, fight.AttackOnBlock);
            if (fight.AttackOnAgent <= 0)
                continue;
            field.BlockPanel.CreateDamage(from, fight.AttackOnAgent);
            Menus.sendEvent(
                fight.Defeated ? Const.UIEvents.EVENT_WORLD_WAR_SCENE_AGENT_DEFEATED : Const.UIEvents.EVENT_WORLD_WAR_SCENE_AGENT_WIN,
                new Const.WorldWarSceneAgentData(fight.AgentId, isInBattle: true));
            Menus.sendEvent(
                Const.UIEvents.EVENT_WORLD_WAR_SCENE_SHOW_REPORT, new Const.WorldWarSceneReportData(own.Told.force.LegionIdOrTeamPos, fight.OpponentName, fight.Defeated));
        }
    }

    /// <summary>If a force has more soldiers than in the previous status update, shows how many it has gained.</summary>
    private void TellReinforcements(Belongings own, WorldWarSceneMyForce record, WorldWarSceneBlock block)
    {
        if (record.Health > own.Soldiers && own.Soldiers > 0)
            field.BlockPanel.ShowChange(block, record.Health - own.Soldiers);
        own.Soldiers = record.Health;
    }

    /// <summary>
    /// Returns where a force stands on its block, relative to the block's center. A single force stands in the center, two stand side by side, and
    /// more of them form a circle.
    /// </summary>
    private static Vector3 SeatOf(WorldWarSceneMyForce force)
    {
        var place = 0;
        var count = 0;
        foreach (var other in War.MyForces.Values)
        {
            if (other.CurrentBlock != force.CurrentBlock)
                continue;
            count++;
            place += other.UID < force.UID ? 1 : 0;
        }

        if (count == 1)
            return Vector3.Zero;
        var (sin, cos) = MathF.SinCos(MathF.Tau * (place / (float)count - 0.25f));
        return new Vector3(sin, 0, cos) * SeatReach * Map.BlockRadius;
    }

    /// <summary>
    /// Returns the next block on the force's march. An arrow points to this block. Returns null if the force isn't marching. Also returns null for
    /// the selected force, because its whole route is shown instead of the arrow.
    /// </summary>
    private WorldWarSceneBlock? NextBlockOf(WorldWarSceneForce model, WorldWarSceneMyForce record)
    {
        if (model == field.MySelectedForce)
            return null;
        if (model.IsMoving)
            return model.TargetBlock;
        return record.Path is [var first, ..] ? Map.GetBlockById(first) : null;
    }

    private void Deselect(WorldWarSceneForce model)
    {
        if (model == field.MySelectedForce)
            field.CloseOrders();
    }

    private Belongings? AddMyForceResources(WorldWarSceneMyForce record)
    {
        if (Map.GetBlockById(record.CurrentBlock) is not { } block)
            return null;
        var fighting = Templates.Mark("effect_guozhan_zhandouzhong_pfb", field.Node);
        var own = all[record.UID] = new Belongings(Make(isBottom: false), Make(isBottom: true), new WorldWarSceneArrow(field.Node), fighting, new(record));
        (Models[record.UID] = field.CameraController.Level > 0 ? own.Top : own.Bottom).Node.Active = true;
        Menus.sendEvent(Const.UIEvents.EVENT_WORLD_WAR_SCENE_INIT_MY_FORCE, own.Told);
        return own;

        WorldWarSceneForce Make(bool isBottom)
        {
            var model = factory.CreateForce(new ForceFigures(WorldWarSceneForceModel.MODEL_1, record.AgentSoldierType, isBottom), MySide, block);
            model.Enlist(record);
            model.Node.Active = false;
            return model;
        }
    }

    private sealed record Belongings(
        WorldWarSceneForce Top, WorldWarSceneForce Bottom, WorldWarSceneArrow Direction, Node AttackingArrow, Const.WorldWarSceneForceData Told)
    {
        public double FightEnd { get; set; }

        /// <summary>Number of soldiers that the force had in the previous status update.</summary>
        public int Soldiers { get; set; } = Told.force.Health;
    }
}
