using Hufu.Game.State;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Pages.Battle;

/// <summary>Creates heroes from the records with which the server describes the enemy.</summary>
internal static class EnemyHeroes
{
    /// <summary>Returns a predefined enemy, or else the hero of another player; null if the hero's card doesn't exist.</summary>
    public static LocalHeroData? GenerateOpponentHero(BattleEnemy enemy) => enemy.Id != 0 ? OfRecord(enemy) : OfCard(enemy, (int)enemy.Heroid);

    public static LocalHeroData OfRecord(BattleEnemy enemy)
    {
        var hero = new LocalHeroData();
        hero.InitFromBattleEnemy(enemy);
        return hero;
    }

    /// <param name="card">Id of a card or of a hero class.</param>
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
