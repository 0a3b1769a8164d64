namespace Hufu.Game.State;

public sealed partial class PlayerData
{
    private BattleConfigData battleConfig = new();

    public bool BattleShowHeroIcon
    {
        get => battleConfig.showHeroIcon;
        set => battleConfig.showHeroIcon = value;
    }

    public bool BattleAutoSkill
    {
        get => battleConfig.autoSkill;
        set => battleConfig.autoSkill = value;
    }

    /// <summary>Returns the saved positions of a formation. If nothing was saved for it, adds an element without positions.</summary>
    public BattleSceneFormation GetOrAddBattleSceneFormation(int formation)
    {
        var known = battleConfig.formations.Find(saved => saved.PlayerId == PlayerId && saved.Formation == formation);
        if (known == null)
            battleConfig.formations.Add(known = new BattleSceneFormation { PlayerId = PlayerId, Formation = formation });
        return known;
    }

    public void SaveBattleConfigData() => battleConfig.Save();
}
