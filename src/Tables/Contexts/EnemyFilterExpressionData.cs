namespace Hufu.Tables;

/// <summary>Provides a hero's data to the formulas that choose the heroes of an enemy team.</summary>
public sealed class EnemyFilterExpressionData : ExpressionBase
{
    public EnemyEnemyData? BaseData { get; set; }

    public bool id(int v) => BaseData?.ID == v;

    public bool force(int v) => BaseData?.Force == v;

    public bool sex(int v) => (int?)BaseData?.Sex == v;

    public bool soldier(int v) => (int?)BaseData?.SoldierType == v;
}
