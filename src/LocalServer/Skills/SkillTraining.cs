using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Skills;

/// <summary>
/// Trains heroes' skills with books. By chance, a book gives several times its normal experience (a critical success) or completes the current level
/// (an insight).
/// </summary>
internal static class SkillTraining
{
    /// <summary>Heroes with more luck than this learn faster.</summary>
    private const int CommonLuck = 80;

    /// <summary>
    /// Uses skill books to train a hero's skill. If the hero doesn't have the skill, they learn it. If the request names no skill, the book's own
    /// skill is trained.
    /// </summary>
    [Uses(ItemType.ITEM_BOOK_SKILL)]
    public static void ReadBook(Player player, HeroItemUse books)
    {
        var wanted = books.Request.Skillid == 0 ? (uint)books.Row.ExtraID : books.Request.Skillid;
        if (books.Request.Pos == 0 && Find(books.Hero, wanted) is { } skill)
        {
            var rate = wanted == books.Row.ExtraID ? books.Row.ExtraValue7 : books.Row.ExtraValue5;
            Train(player, books, skill, SkillRules.Of(player, books.Row.ExtraID).Row.Star, rate);
            return;
        }

        Refusal.Unless(wanted == books.Row.ExtraID, ErrorCode.ItemHasNoTheSkill);
        Refusal.Unless(books.Number == 1, ErrorCode.WrongNumber);
        Announce(player, books.Hero, SkillLearning.Teach(player, books.Hero, SkillRules.Of(player, wanted).Row, books.Request.Pos));
        player.Did(GoalType.LEARN_SKILL);
    }

    [Uses(ItemType.ITEM_SKILL_BOOK_EXP)]
    public static void ReadNotes(Player player, HeroItemUse notes) =>
        Train(player, notes, Find(notes.Hero, notes.Request.Skillid) ?? throw new Refusal(ErrorCode.NoThisSkill), notes.Row.Star, notes.Row.ExtraValue6);

    public static SkillInfo? Find(HeroInfo hero, uint skill) => hero.Skills.FirstOrDefault(known => known.SkillId == skill);

    /// <summary>Adds experience to a skill. Refuses the request if the skill is already at its highest level.</summary>
    private static void Train(Player player, HeroItemUse books, SkillInfo skill, int star, int rate)
    {
        var rules = SkillRules.Of(player, skill.SkillId);
        var before = skill.SkillLevel;
        Refusal.Unless(star >= rules.Row.Star, ErrorCode.ItemTypeError);
        Refusal.Unless(before < rules.TopLevel || books.Reply.IsLevelUp, ErrorCode.ExceedUpperLimit);
        var worth = (int)(rate / 100f * books.Row.ExtraValue);
        var lesson = player.Realm.Tables.Get<HeroLearnSkillTable>().find(_ => true) ?? new HeroLearnSkillData();
        for (var i = 0; i < books.Number && skill.SkillLevel < rules.TopLevel; i++)
        {
            var level = skill.SkillLevel;
            var isCrit = Happens(player, lesson.CritBase);
            var isInsight = !isCrit && Happens(player, InsightChance(player, books, skill, rules));
            Gain(skill, rules, isCrit ? worth * lesson.CritTimes : worth);
            if (isInsight && skill.SkillLevel == level)
            {
                Gain(skill, rules, rules.Curve.Exp[level] - (int)skill.SkillExp);
                books.Reply.IsInsight = true;
            }
            books.Reply.IsCrit |= isCrit;
        }
        books.Reply.IsLevelUp |= skill.SkillLevel > before;
        Announce(player, books.Hero, skill);
    }

    private static bool Happens(Player player, float percent) => player.Realm.Chance.NextDouble() * 100 < percent;

    private static float InsightChance(Player player, HeroItemUse books, SkillInfo skill, SkillRules rules)
    {
        var tables = player.Realm.Tables;
        var filled = (int)((float)skill.SkillExp / rules.Curve.Exp[skill.SkillLevel] * 100);
        var sum = (tables.Get<HeroLearnSkillExpInsightTable>().findByExp(filled)?.Insight ?? 0)
            + (tables.Get<HeroLearnSkillLevelInsightTable>().findByLevel((int)skill.SkillLevel)?.Insight ?? 0)
            + (tables.Get<HeroSkillSkillLevelInsightTable>().findByLevel(books.Row.ExtraValue2)?.Insight ?? 0);
        var luck = Recruiting.Card(player, books.Hero).Luck + (books.Hero.ExtraLuck?.Lv ?? 0);
        return (Math.Max(luck - CommonLuck, 0) / 100f + 1) * sum;
    }

    /// <summary>Adds experience to a skill. Whatever exceeds the highest level is lost.</summary>
    public static void Gain(SkillInfo skill, SkillRules rules, int experience)
    {
        skill.SkillExp += (uint)experience;
        for (; skill.SkillLevel < rules.TopLevel && skill.SkillExp >= rules.Curve.Exp[skill.SkillLevel]; skill.SkillLevel++)
            skill.SkillExp -= (uint)rules.Curve.Exp[skill.SkillLevel];
        if (skill.SkillLevel >= rules.TopLevel)
            skill.SkillExp = 0;
    }

    /// <summary>
    /// Tells the client about a new or improved skill. The client gets this message before the hero's updated record. Otherwise the client would
    /// already know a new skill from the record, and wouldn't show that the hero has just learnt it.
    /// </summary>
    public static void Announce(Player player, HeroInfo hero, SkillInfo skill) =>
        player.Push(MessageId.UpdateSkill, new UpdateSkill { HeroUid = hero.Udid, Skills = { skill.Clone() } }, PushTurn.BeforeRecords);
}
