namespace Hufu.Game.State;

/// <summary>The positions at which the heroes of a formation stood in their last battle.</summary>
public sealed class BattleSceneFormation
{
    /// <summary>Id of the player who uses the formation. The settings file contains the formations of all players on this machine.</summary>
    public int PlayerId { get; set; }

    public int Formation { get; set; }

    /// <summary>The position of each hero; -1 for a hero without a position.</summary>
    public int[] Positions { get; set; } = [-1, -1, -1, -1, -1];

    public bool Exists(int position) => Positions.Contains(position);
}
