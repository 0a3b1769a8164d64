using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.LocalServer.Sieges;

/// <summary>A building on the field of a siege.</summary>
internal sealed class Works
{
    public int Block { get; init; }

    public Kind Kind { get; init; }

    public Side Side { get; set; }

    public int Health { get; set; }

    /// <summary>Maximum health; 0 if the building can't be destroyed.</summary>
    public int FullHealth { get; init; }

    public int Stock { get; set; }

    public int FullStock { get; init; }

    /// <summary>Whether the building is captured by moving onto it.</summary>
    public bool IsPrize => Kind is Kind.BARN or Kind.BARRACK or Kind.STRONGHOLD;

    /// <summary>Whether this is an enemy tower, base or catapult that troops of the given side must destroy before they can pass.</summary>
    public bool StandsAgainst(Side side) => Kind is Kind.TOWER or Kind.BASE or Kind.CATAPULT && Health > 0 && Side != side;
}
