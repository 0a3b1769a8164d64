namespace Hufu.SiegeField;

/// <summary>Everything that determines which figures represent a force.</summary>
/// <param name="Soldiers"><see cref="SoldierType.INVALID"/> for a mix of all kinds.</param>
/// <param name="IsBottom">Whether this is for the close-up view, which has more and smaller figures.</param>
public readonly record struct ForceFigures(WorldWarSceneForceModel Size, SoldierType Soldiers, bool IsBottom)
{
    /// <summary>
    /// The number of teams from which each size is chosen, and the range in which it is kept. The ranges overlap, so that a garrison doesn't keep
    /// changing between two sizes.
    /// </summary>
    private static readonly (int From, int KeptFrom, int KeptTo)[] sizes = [(0, 0, 6), (5, 5, 14), (10, 10, 29), (20, 20, 69), (50, 50, int.MaxValue)];

    public static WorldWarSceneForceModel GetModelByNumber(int teams)
    {
        var size = sizes.Length - 1;
        while (teams < sizes[size].From)
            size--;
        return (WorldWarSceneForceModel)size;
    }

    public bool NeedChangeModel(int teams) => teams < sizes[(int)Size].KeptFrom || teams > sizes[(int)Size].KeptTo;
}
