namespace Hufu.Tables;

public static partial class FeastHeroCustom
{
    /// <summary>Goes through the design rows and then through those that the server pushed.</summary>
    public static void eachTable(this FeastHeroTable table, Action<FeastHeroData> action)
    {
        table.each(action);
        table.ServerRows.each(action);
    }
}
