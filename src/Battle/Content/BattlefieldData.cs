namespace Hufu.Battle;

/// <summary>A field as its file has it. Every point is x and z; the field lies around the origin.</summary>
/// <param name="Forward">The direction in which the player's camp faces.</param>
/// <param name="Obstacles">The corners of each area where nobody can walk.</param>
/// <param name="SummonPoints">The places that skills name by number.</param>
public sealed record BattlefieldData(
    float[] Size, float[] Forward, float[][] OwnPlaces, float[][] EnemyPlaces, float[][][] Obstacles, Dictionary<int, float[]> SummonPoints)
{
    /// <summary>Where the ultimate skills are staged.</summary>
    public float[] SkillAnchor { get; init; } = [0, 0];
}
