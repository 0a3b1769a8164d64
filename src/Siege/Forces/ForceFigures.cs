namespace Hufu.SiegeField;

/// <summary>All that decides which figures a force is made of.</summary>
/// <param name="Soldiers"><see cref="SoldierType.INVALID"/> for a mix of all kinds.</param>
/// <param name="IsBottom">For the view from near: more figures, and smaller ones.</param>
public readonly record struct ForceFigures(WorldWarSceneForceModel Size, SoldierType Soldiers, bool IsBottom)
{
    /// <summary>From how many teams on each size is chosen, and for how many it is kept: a garrison doesn't flicker between two.</summary>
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
