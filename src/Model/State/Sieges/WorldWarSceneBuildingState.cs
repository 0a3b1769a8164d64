using Hufu.Tables;

namespace Hufu.Game.Sieges;

/// <summary>The building on one block (a hexagon of the siege's map).</summary>
public sealed class WorldWarSceneBuildingState(int blockId)
{
    public int BlockId { get; } = blockId;

    public WorldWarSceneBuildingType BuildingType { get; private set; }

    public WorldWarSceneForceType Occupied { get; private set; }

    public int CurrentHealth { get; private set; }

    /// <summary>Health of the undamaged building; 0 if the building can't be destroyed.</summary>
    public int TotalHealth { get; private set; }

    public int CurrentStorage { get; private set; }

    public int TotalStorage { get; private set; }

    /// <summary>Ids of the blocks that the building has just shot at.</summary>
    public List<int> BlockIds { get; } = [];

    /// <summary>Damage of each shot, in the same order as <see cref="BlockIds"/>.</summary>
    public List<int> Effects { get; } = [];

    public bool IsDestroyed => TotalHealth > 0 && CurrentHealth == 0;

    internal void Take(NetMsg.WorldWarSceneBuildingState told)
    {
        BuildingType = (WorldWarSceneBuildingType)told.Type;
        Occupied = (WorldWarSceneForceType)told.Occupied;
        CurrentHealth = (int)told.CurrentHealth;
        TotalHealth = (int)told.TotalHealth;
        CurrentStorage = (int)told.CurrentStorage;
        TotalStorage = (int)told.TotalStorage;
        BlockIds.Clear();
        Effects.Clear();
        foreach (var effect in told.Effect)
        {
            BlockIds.Add((int)effect.BlockId);
            Effects.Add((int)effect.Effect);
        }
    }
}
