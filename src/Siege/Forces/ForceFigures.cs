namespace Hufu.SiegeField;

/// <summary>Determines how many figures a force has and what they look like.</summary>
/// <param name="Soldiers">The kind of soldiers; <see cref="SoldierType.INVALID"/> for a mix of all kinds.</param>
/// <param name="IsBottom">Whether the figures are for the close-up view. They are smaller there, and there are more of them.</param>
public readonly record struct ForceFigures(WorldWarSceneForceModel Size, SoldierType Soldiers, bool IsBottom)
{
    /// <summary>
    /// Smallest and largest number of teams for each model. Larger forces get models with more figures. The ranges overlap, so that the model doesn't
    /// change back and forth when a force gains and loses a single team.
    /// </summary>
    private static readonly (int From, int To)[] teamsPerModel = [(0, 6), (5, 14), (10, 29), (20, 69), (50, int.MaxValue)];

    public static WorldWarSceneForceModel GetModelByNumber(int teams)
    {
        var model = teamsPerModel.Length - 1;
        while (teams < teamsPerModel[model].From)
            model--;
        return (WorldWarSceneForceModel)model;
    }

    public bool NeedChangeModel(int teams) => teams < teamsPerModel[(int)Size].From || teams > teamsPerModel[(int)Size].To;
}
