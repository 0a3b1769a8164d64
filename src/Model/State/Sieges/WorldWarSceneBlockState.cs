namespace Hufu.Game.Sieges;

/// <summary>The troops on a block of a siege.</summary>
public sealed class WorldWarSceneBlockState(int blockId)
{
    public int BlockId { get; } = blockId;

    public WorldWarSceneForceType Occupied { get; private set; }

    public int TeamNumber { get; private set; }

    public int MultiKillNum { get; private set; }

    public string MultiKillName { get; private set; } = "";

    /// <summary>Name of the player who has asked all troops of the player's side to come to this block. Empty if nobody has.</summary>
    public string SignPointName { get; set; } = "";

    public List<int> HeroIds { get; } = [];

    public List<WorldWarSceneBlockAgent> blockAgents { get; } = [];

    internal void Take(NetMsg.WorldWarSceneBlockState told)
    {
        Occupied = (WorldWarSceneForceType)told.Occupied;
        TeamNumber = (int)told.Number;
        MultiKillNum = (int)told.Multikill;
        MultiKillName = told.Multikillname;
        HeroIds.Refill(told.Heroid);
        blockAgents.Clear();
        for (var i = 0; i < told.Agents.Count; i++)
            blockAgents.Add(new WorldWarSceneBlockAgent(told.Agents[i]));
    }
}
