namespace Hufu.Tables;

public static partial class ForceForceTableCustom
{
    /// <summary>Returns the country that a city belongs to at the start of the game.</summary>
    public static ForceForceData? findByCity(this ForceForceTable table, int city) => table.find(row => row.Cities.Contains(city));
}
