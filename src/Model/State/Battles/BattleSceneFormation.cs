namespace Hufu.Game.State;

/// <summary>The positions of a formation's heroes in its last battle.</summary>
public sealed class BattleSceneFormation
{
    /// <summary>Id of the player, because several players may use this machine.</summary>
    public int PlayerId { get; set; }

    /// <summary>Number of the formation in battles.</summary>
    public int Formation { get; set; }

    /// <summary>The position of each hero; -1 if they have none.</summary>
    public int[] Positions { get; set; } = [-1, -1, -1, -1, -1];

    public bool Exists(int position) => Positions.Contains(position);
}
