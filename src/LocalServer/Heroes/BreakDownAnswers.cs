using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Answers requests to convert heroes into soul stones, or to undo a hero's promotions. When promotions are undone, the player gets back the hero
/// cards that were used for them.
/// </summary>
internal static class BreakDownAnswers
{
    private const uint SoulStones = 100024;

    /// <summary>
    /// Number of promotions that are worth as much as one awakening when a hero is converted into soul stones. An awakening gives a hero one more
    /// star, see <see cref="StarStep"/>.
    /// </summary>
    private const int AwakeningWorth = 10;

    [Answers(MessageId.CSHeroBreakDownReq)]
    public static CSHeroBreakDownAck BreakDown(Player player, CSHeroBreakDownReq request)
    {
        var heroes = request.HeroId.Distinct().Select(id => HeroAnswers.Own(player, id)).ToArray();
        Refusal.Unless(heroes.Length > 0 && (request.Type == Splitting.Kind ? heroes.Length == 1 : heroes.Length < player.Heroes.Count), ErrorCode.WrongNumber);
        Refusal.Unless(!BusyHeroes.Of(player).Overlaps(request.HeroId), ErrorCode.HeroIsInTeam);
        if (request.Type == Splitting.Kind)
            return Splitting.Split(player, heroes[0]);
        var stones = new AwardItem { Type = (uint)AwardItemType.USER_ATTR, Id = SoulStones, Num = (uint)heroes.Sum(hero => StonesIn(player, hero)) };
        foreach (var hero in heroes)
            Recruiting.Dismiss(player, hero);
        player.Did(GoalType.HERO_LIST_DECOMPOSE, (uint)heroes.Length);
        player.Give(new Award { Items = { stones } });
        return new CSHeroBreakDownAck { Items = { stones }, Type = request.Type };
    }

    private static int StonesIn(Player player, HeroInfo hero)
    {
        var tables = player.Realm.Tables;
        var rates = tables.Get<HeroBreakDownTable>().row(0);
        var stage = StarStep.Of(player, hero);
        var perStep = HeroHeroClassTableCustom.findById(tables.Get<HeroHeroClassTable>(), Recruiting.Card(player, hero).Class)?.BaseStar switch
        {
            5 => rates.Star5Para,
            4 => rates.Star4Para,
            3 => rates.Star3Para,
            _ => 0,
        };
        var ofSkills = rates.SkillExp == 0 ? 0 : hero.Skills.Sum(skill => ExperienceIn(player, skill)) / rates.SkillExp;
        return perStep * (1 + stage.Level + AwakeningWorth * stage.Awakening) + ofSkills;
    }

    /// <summary>
    /// Returns how much experience a skill contributes when its hero is converted into soul stones. Skills at their highest level contribute nothing,
    /// as in the preview that the client shows.
    /// </summary>
    private static int ExperienceIn(Player player, SkillInfo skill)
    {
        var tables = player.Realm.Tables;
        var curveId = HeroSkillSkillTableCustom.findById(tables.Get<HeroSkillSkillTable>(), (int)skill.SkillId)?.LevelUpCurveID ?? 0;
        var curve = HeroSkillLevelUpTableCustom.findById(tables.Get<HeroSkillLevelUpTable>(), curveId)?.Exp ?? [];
        return skill.SkillLevel >= curve.Length ? 0 : (int)skill.SkillExp + curve.Take((int)skill.SkillLevel).Skip(1).Sum();
    }
}
