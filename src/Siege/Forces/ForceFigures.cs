namespace Hufu.SiegeField;

/// <summary>Determines how many figures a force has and what they look like.</summary>
/// <param name="Soldiers">The kind of soldiers; <see cref="SoldierType.INVALID"/> for a mix of all kinds.</param>
/// <param name="IsBottom">Whether the figures are for the close-up view. They are smaller there, and there are more of them.</param>
public readonly record struct ForceFigures(WorldWarSceneForceModel Size, SoldierType Soldiers, bool IsBottom)
{
    /// <summary>
    /// The sizes in which a garrison can be shown, from small to large. A garrison gets the largest size for which it has at least <c>From</c> teams.
    /// It keeps this size while its number of teams stays between <c>KeptFrom</c> and <c>KeptTo</c>. These ranges overlap, so that the size doesn't
    /// change too often.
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
