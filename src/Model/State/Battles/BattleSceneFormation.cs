namespace Hufu.Game.State;

/// <summary>Where the heroes of one formation stood in its last battle.</summary>
public sealed class BattleSceneFormation
{
    /// <summary>Players who share this machine have their own.</summary>
    public int PlayerId { get; set; }

    /// <summary>The battle's number of the formation.</summary>
    public int Formation { get; set; }

    /// <summary>The place of each hero; -1 for none.</summary>
    public int[] Positions { get; set; } = [-1, -1, -1, -1, -1];

    public bool Exists(int position) => Positions.Contains(position);
}
