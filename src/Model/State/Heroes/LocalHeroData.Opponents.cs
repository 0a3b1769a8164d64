using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.State;

/// <content>Heroes that fight against the player. They have generated cards without a hero class.</content>
public sealed partial class LocalHeroData
{
    /// <summary>Id of generated cards. No card in the tables has it.</summary>
    private const int MadeUp = -1;

    /// <summary>Initializes an opponent from a row of the enemy table. The caller sets the level and the promotion.</summary>
    public void InitFromEnemyData(EnemyEnemyData enemyData, int star)
    {
        EnemyDataId = enemyData.ID;
        BaseHeroData = MakeCard(enemyData, MadeUp, star, enemyData.SoldierType,
            new HeroAttributes(enemyData.Strength, enemyData.Leadership, enemyData.Wisdom, enemyData.Charm, enemyData.Luck));
    }

    /// <summary>Initializes an opponent from the server's data of a battle. It is an enemy from the table or a hero of another player.</summary>
    public void InitFromBattleEnemy(BattleEnemy enemy)
    {
        EnemyDataId = (int)enemy.Id;
        var row = Enemy;
        BaseHeroData = MakeCard(row, row == null ? (int)enemy.Heroid : MadeUp, (int)enemy.Star, (SoldierType)enemy.Soldiertype,
            new HeroAttributes((int)enemy.Strength, (int)enemy.Leadership, (int)enemy.Wisdom, (int)enemy.Charm, (int)enemy.Luck));
        HeroLostHp = enemy.HeroHp;
        SoldierLostHp = enemy.SoldierHp;
        HeroLevel = (int)enemy.Level;
        HeroStarLevel = (int)enemy.Promotion;
        foreach (var (id, level) in enemy.Skill.Zip(enemy.SkillLevel))
        {
            if (GenerateHeroSkill((int)id, (int)level) is { } skill)
                HeroSkills.Add(skill);
        }
    }

    /// <summary>Creates a skill without adding it to the hero. Returns null if there is no such skill.</summary>
    public LocalHeroSkillData? GenerateHeroSkill(int skillId, int skillLevel) =>
        HeroSkillSkillTable.Instance.findById(skillId) is { } row
            ? new LocalHeroSkillData { BaseSkillData = row, SkillLevel = skillLevel }
            : null;

    private static HeroHeroData MakeCard(EnemyEnemyData? enemy, int id, int star, SoldierType soldierType, HeroAttributes attributes) => new()
    {
        ID = id,
        Use = true,
        Name1 = enemy?.Name1 ?? "",
        BattleLine = enemy?.BattleLine ?? "",
        SoundGroup = enemy?.SoundGroup ?? "",
        HeroModel = enemy?.HeroModel ?? "",
        HeroProjectile = enemy?.HeroProjectile ?? "",
        VsModel = enemy?.VsModel ?? "",
        PaintID = enemy?.PaintID ?? 0,
        VSHealth = enemy?.VSHealth ?? 0,
        Star = star,
        SoldierType = soldierType,
        Strength = attributes.Strength,
        Leadership = attributes.Leadership,
        Wisdom = attributes.Wisdom,
        Charm = attributes.Charm,
        Luck = attributes.Luck,
    };
}
