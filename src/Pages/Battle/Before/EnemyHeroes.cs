using Hufu.Game.State;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Pages.Battle;

/// <summary>Creates heroes from the records with which the server describes the enemy.</summary>
internal static class EnemyHeroes
{
    /// <summary>
    /// Returns the enemy's hero: a predefined enemy, or a copy of another player's hero. Null if the tables don't contain the hero's card.
    /// </summary>
    public static LocalHeroData? GenerateOpponentHero(BattleEnemy enemy) => enemy.Id != 0 ? OfRecord(enemy) : OfCard(enemy, (int)enemy.Heroid);

    public static LocalHeroData OfRecord(BattleEnemy enemy)
    {
        var hero = new LocalHeroData();
        hero.InitFromBattleEnemy(enemy);
        return hero;
    }

    /// <param name="card">Id of the hero's card. Can also be the class id of the hero, which is the same for all cards of this hero.</param>
    public static LocalHeroData? OfCard(BattleEnemy enemy, int card)
    {
        if ((HeroHeroTable.Instance.findById(card) ?? HeroHeroTable.Instance.findByClass(card)) is not { } row)
            return null;
        var hero = new LocalHeroData
        {
            BaseHeroData = row,
            HeroLostHp = enemy.HeroHp,
            SoldierLostHp = enemy.SoldierHp,
            HeroLevel = (int)enemy.Level,
            HeroStarLevel = (int)enemy.Promotion,
        };
        hero.HeroSkills.AddRange(enemy.Skill.Zip(enemy.SkillLevel, (id, level) => hero.GenerateHeroSkill((int)id, (int)level)).OfType<LocalHeroSkillData>());
        return hero;
    }
}
