namespace Hufu.Battle;

/// <summary>A battlefield as stored in its file. Points consist of x and z; the origin is the centre of the battlefield.</summary>
/// <param name="Forward">Direction that the player's camp faces.</param>
/// <param name="Obstacles">Corners of each area that nobody can enter.</param>
/// <param name="SummonPoints">Points that skills refer to by number.</param>
public sealed record BattlefieldData(
    float[] Size, float[] Forward, float[][] OwnPlaces, float[][] EnemyPlaces, float[][][] Obstacles, Dictionary<int, float[]> SummonPoints)
{
    /// <summary>Point at which the scenes of the ultimate skills are shown.</summary>
    public float[] SkillAnchor { get; init; } = [0, 0];
}
