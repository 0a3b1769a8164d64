namespace Hufu.SiegeField;

/// <summary>
/// Shows rings around the selected block and the selected force. If this force isn't marching, also marks the neighbouring enemies that it can
/// attack.
/// </summary>
internal sealed class SelectionMarks(Node parent)
{
    private const int Neighbours = 6;
    private const float Lift = 0.4f;

    private readonly Node myForceSelected = Templates.Mark("WorldWarSceneMyForceSelected", parent);
    private readonly Node emptyBlockSelected = Templates.Mark("effect_guozhan_choose_pfb", parent);
    private readonly Node selfBlockSelected = Templates.Mark("effect_guozhan_choose3_pfb", parent);
    private readonly Node enemyBlockSelected = Templates.Mark("effect_guozhan_choose3_E_pfb", parent);
    private readonly Node targetBlockSelected = Templates.Mark("effect_guozhan_gongjimubiao_pfb", parent);
    private readonly Node[] attackable = [.. Enumerable.Range(0, Neighbours).Select(_ => Templates.Mark("effect_guozhan_kexuanmubiao_pfb", parent))];

    public void Ring(WorldWarSceneBlock? block)
    {
        emptyBlockSelected.Active = false;
        selfBlockSelected.Active = false;
        enemyBlockSelected.Active = false;
        if (block != null)
            RingFor(HolderOf(block.BlockId)).ShowAt(block.Position, Lift);
    }

    /// <summary>Moves the marks to the selected force and to the enemies that it can attack. Call this once per frame.</summary>
    /// <param name="force">The selected force, or null if there is none.</param>
    public void Follow(WorldWarSceneForce? force)
    {
        var used = 0;
        WorldWarSceneBlock? target = null;
        if (force is { Node.Active: true })
            myForceSelected.ShowAt(force.Flag.Position, Lift);
        else
            myForceSelected.Active = false;
        if (force?.Record is { ForceState: WorldWarSceneForceState.STATE_DEFENCE, IsBeaten: false } record)
        {
            foreach (var id in Map.BlockConnection[force.TargetBlock.BlockId])
            {
                if (HolderOf(id) is var holder and not WorldWarSceneForceType.FORCE_NONE && holder != MySide && !WorldWarSceneController.IsBuildingBarrier(BuildingOn(id)))
                    attackable[used++].ShowAt(Map.GetBlockById(id)!.Position, Lift);
            }

            target = force.IsAttacking ? Map.GetBlockById(record.DefenceTarget) : null;
        }

        foreach (var mark in attackable.AsSpan(used))
            mark.Active = false;
        if (target != null)
            targetBlockSelected.ShowAt(target.Position, Lift);
        else
            targetBlockSelected.Active = false;
    }

    private Node RingFor(WorldWarSceneForceType holder)
    {
        if (holder == WorldWarSceneForceType.FORCE_NONE)
            return emptyBlockSelected;
        return IsFriend(holder) ? selfBlockSelected : enemyBlockSelected;
    }
}
