using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.State;

/// <content>Creates the heroes who fight against the player.</content>
public sealed partial class LocalHeroData
{
    /// <summary>Placeholder for the hero id of opponents from the enemy table. Only heroes from the hero table have real hero ids.</summary>
    private const int MadeUp = -1;

    /// <summary>Makes this hero an opponent from the enemy table. The caller must also set the level and the promotion.</summary>
    public void InitFromEnemyData(EnemyEnemyData enemyData, int star)
    {
        EnemyDataId = enemyData.ID;
        BaseHeroData = MakeCard(enemyData, MadeUp, star, enemyData.SoldierType,
            new HeroAttributes(enemyData.Strength, enemyData.Leadership, enemyData.Wisdom, enemyData.Charm, enemyData.Luck));
    }

    /// <summary>
    /// Makes this hero an opponent in a battle, with the values that the server has sent. The opponent is either from the enemy table or another
    /// player's hero.
    /// </summary>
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

    /// <summary>Creates a skill, but doesn't add it to the hero. Returns null if the table doesn't contain the skill.</summary>
    public LocalHeroSkillData? GenerateHeroSkill(int skillId, int skillLevel) =>
        HeroSkillSkillTable.Instance.findById(skillId) is { } row
            ? new LocalHeroSkillData { BaseSkillData = row, SkillLevel = skillLevel }
            : null;

    /// <summary>Creates the card of an opponent. The card's <c>Class</c> isn't set and stays 0.</summary>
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
