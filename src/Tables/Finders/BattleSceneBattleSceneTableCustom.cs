namespace Hufu.Tables;

public static partial class BattleSceneBattleSceneTableCustom
{
    /// <summary>Returns a random scene for a type of battle, or any random scene if none is made for it.</summary>
    public static BattleSceneBattleSceneData random(this BattleSceneBattleSceneTable table, int type)
    {
        var fallback = table.random();
        var scenes = table.filter(row => row.BattleType.Contains(type));
        return scenes.Count == 0 ? fallback : scenes[TableRandom.Range(0, scenes.Count)];
    }
}
