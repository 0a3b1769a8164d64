using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.State;

/// <content>Heroes that fight against the player. Their cards are made up: they belong to no hero class.</content>
public sealed partial class LocalHeroData
{
    /// <summary>The id on made-up cards, which no table has.</summary>
    private const int MadeUp = -1;

    /// <summary>Makes an opponent from an enemy row; level and promotion are the caller's.</summary>
    public void InitFromEnemyData(EnemyEnemyData enemyData, int star)
    {
        EnemyDataId = enemyData.ID;
        BaseHeroData = MakeCard(enemyData, MadeUp, star, enemyData.SoldierType,
            new HeroAttributes(enemyData.Strength, enemyData.Leadership, enemyData.Wisdom, enemyData.Charm, enemyData.Luck));
    }

    /// <summary>Makes an opponent from a battle's record: an enemy of the tables, or the hero of another player.</summary>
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

    /// <summary>A skill of that level, which the hero doesn't have yet; null when there is no such skill.</summary>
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
