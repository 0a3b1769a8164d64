namespace Hufu.Tables;

public static partial class ForceForceTableCustom
{
    /// <summary>The force that a city belongs to from the start.</summary>
    public static ForceForceData? findByCity(this ForceForceTable table, int city) => table.find(row => row.Cities.Contains(city));
}
