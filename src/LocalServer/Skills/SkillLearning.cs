using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Skills;

/// <summary>Decides which skills a hero can learn from books, and in which slot.</summary>
internal static class SkillLearning
{
    private const uint FirstPlace = 5;
    private const int MostActiveSkills = 3;
    private const int ForSomeClasses = 1;
    private const int ForAll = 2;

    /// <summary>Teaches a hero a skill from a book, and returns the learnt skill.</summary>
    /// <param name="place">The slot for the skill, or 0 to choose a slot automatically. Must be 0 for a skill that the hero would also get later
    /// without a book. Such a skill has a fixed slot.</param>
    public static SkillInfo Teach(Player player, HeroInfo hero, HeroSkillSkillData row, uint place)
    {
        Refusal.Unless(SkillTraining.Find(hero, (uint)row.ID) == null, ErrorCode.HeroCanNotLearnTheSkill);
        var skill = new SkillInfo { Uid = player.Realm.NextId(), SkillId = (uint)row.ID, SkillLevel = 1 };
        var destined = Destined(player, hero);
        if (destined.TryGetValue(row.ID, out var ownPlace))
        {
            Refusal.Unless(place == 0, ErrorCode.HeroCanNotLearnTheSkill);
            skill.SkillType = SkillRules.Own;
            skill.SkillPos = ownPlace;
        }
        else
        {
            var all = destined.Keys.Union(hero.Skills.Select(known => (int)known.SkillId));
            Refusal.Unless(Suits(row, Recruiting.Card(player, hero), [.. all.Select(id => SkillRules.Of(player, id).Row)]), ErrorCode.HeroCanNotLearnTheSkill);
            skill.SkillPos = Take(player, hero, place);
            skill.SkillType = SkillRules.Learnt;
        }
        hero.Skills.Add(skill);
        return skill;
    }

    private static bool Suits(HeroSkillSkillData row, HeroHeroData card, HeroSkillSkillData[] others)
    {
        var most = row.SlotType switch
        {
            SkillSlotType.ACT => MostActiveSkills,
            SkillSlotType.UNQ => 1,
            _ => int.MaxValue,
        };
        return (row.SkillLearnType == ForAll || (row.SkillLearnType == ForSomeClasses && row.HeroClassIds.Contains(card.Class)))
            && others.Count(other => other.SlotType == row.SlotType) < most;
    }

    /// <summary>
    /// Returns all skills that the hero gets without books, now or later. The keys are the ids of the skills. The values are the numbers of their
    /// slots.
    /// </summary>
    private static Dictionary<int, uint> Destined(Player player, HeroInfo hero)
    {
        var tables = player.Realm.Tables;
        var places = new Dictionary<int, uint>();
        var forms = new HashSet<int>();
        for (var id = (int)hero.Id; forms.Add(id); id = tables.Get<EvolveEvolveTable>().findByFrom(id)?.To ?? id)
        {
            foreach (var (i, slot) in Recruiting.SkillsOf(tables.Get<HeroHeroTable>().findById(id)!).Index().Where(slot => slot.Item.Id != 0))
                places.TryAdd(slot.Id, (uint)i + 1);
        }
        return places;
    }

    private static uint Take(Player player, HeroInfo hero, uint wish)
    {
        var open = OpenPlaces(player, hero).ToArray();
        var free = open.Except(hero.Skills.Where(skill => skill.SkillType == SkillRules.Learnt).Select(skill => skill.SkillPos)).ToArray();
        Refusal.Unless(wish == 0 ? free.Length > 0 : open.Contains(wish), ErrorCode.SkillLearnLocationIsNotEnough);
        Refusal.Unless(wish == 0 || free.Contains(wish), ErrorCode.ThePosHaveSkill);
        return wish == 0 ? free[0] : wish;
    }

    /// <summary>
    /// Returns the hero's unlocked slots for skills from books. In the design table, each slot has a condition such as "5;3". This means that the
    /// hero needs 5 stars and 3 promotions. A hero with more than 5 stars needs no promotions.
    /// </summary>
    private static IEnumerable<uint> OpenPlaces(Player player, HeroInfo hero)
    {
        var tables = player.Realm.Tables;
        var card = Recruiting.Card(player, hero);
        var classStar = tables.Get<HeroHeroClassTable>().findById(card.Class)?.Star;
        if (tables.Get<HeroSkillLearnCardSlotTable>().find(row => row.ID == classStar) is not { } places)
            return [];
        string[] conditions = [places.Slot1Condition, places.Slot2Condition, places.Slot3Condition];
        return conditions.Take(places.SlotNum).Index().Where(place => IsReached(place.Item)).Select(place => FirstPlace + (uint)place.Index);

        bool IsReached(string condition) => condition.Split(';') is [var star, var step]
            && (card.Star, hero.StarLevel).CompareTo((int.Parse(star, CultureInfo.InvariantCulture), uint.Parse(step, CultureInfo.InvariantCulture))) >= 0;
    }
}
