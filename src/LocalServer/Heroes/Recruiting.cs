using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Skills;
using Hufu.LocalServer.Weapons;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Recruits and dismisses a player's heroes.</summary>
internal static class Recruiting
{
    /// <summary>Highest number of stars of a newly recruited hero.</summary>
    public const int TopStars = 5;

    /// <summary>Gives a player all the heroes that the tutorial offers as a first hero. Used if the player doesn't choose one there.</summary>
    public static void GiveFirstHeroes(Player player)
    {
        foreach (var hero in FirstHeroes(player))
            Give(player, (uint)hero);
        FillFirstPlaces(player);
    }

    public static void GiveFirstHero(Player player, int choice)
    {
        var offered = FirstHeroes(player);
        Refusal.Unless(choice >= 0 && choice < offered.Length, ErrorCode.NoThisHero);
        player.Record.SelectHero = (uint)offered[choice];
        Give(player, (uint)offered[choice]);
        FillFirstPlaces(player);
    }

    public static HeroInfo Give(Player player, uint card, uint level = 1, uint starLevel = 0)
    {
        var hero = Enlist(player, card, level, starLevel);
        var row = Card(player, hero);
        Meet(player, (uint)row.Class, row.Star);
        player.Did(GoalType.GET_HERO);
        if (OfClass(player, (uint)row.Class).Count() == 1)
            player.Report(new HeroJoined((uint)row.Class));
        return hero;
    }

    /// <summary>
    /// Adds a hero card to the player's heroes. Unlike <see cref="Give"/>, this doesn't count as recruiting a hero, so it doesn't affect goals or
    /// friendship.
    /// </summary>
    public static HeroInfo Enlist(Player player, uint card, uint level = 1, uint starLevel = 0)
    {
        Refusal.Unless(HeroHeroTableCustom.findById(player.Realm.Tables.Get<HeroHeroTable>(), (int)card) != null, ErrorCode.NoThisHero);
        var hero = player.Heroes.Add(new HeroInfo
        {
            Udid = player.Realm.NextId(),
            Id = card,
            Level = level,
            StarLevel = starLevel,
            ExtraStrength = new HeroAttr(),
            ExtraLeadership = new HeroAttr(),
            ExtraWisdom = new HeroAttr(),
            ExtraCharm = new HeroAttr(),
            ExtraLuck = new HeroAttr(),
        });
        Unlock(player, hero);
        return hero;
    }

    /// <summary>Removes a hero from the player's service. The hero's weapons stay with the player.</summary>
    public static void Dismiss(Player player, HeroInfo hero)
    {
        foreach (var weapon in player.Get<Armoury>().Weapons.Where(weapon => weapon.Herouid == hero.Udid))
            weapon.Herouid = 0;
        player.Heroes.Remove(hero.Udid);
    }

    public static HeroHeroData Card(Player player, HeroInfo hero) => HeroHeroTableCustom.findById(player.Realm.Tables.Get<HeroHeroTable>(), (int)hero.Id)!;

    /// <summary>Returns all of the player's cards of the given hero.</summary>
    public static IEnumerable<HeroInfo> OfClass(Player player, uint heroClass) => player.Heroes.Where(hero => Card(player, hero).Class == heroClass);

    /// <summary>Returns whether a hero is on the player's side: the player has the hero, or the hero leads the player's country.</summary>
    public static bool StandsBy(Player player, uint heroClass) =>
        ForceForceTableCustom.findById(player.Realm.Tables.Get<ForceForceTable>(), (int)player.Record.Force)?.Leader == heroClass
        || OfClass(player, heroClass).Any();

    /// <summary>Returns the entries about heroes who aren't on the player's side yet. If there are no such entries, returns all entries.</summary>
    /// <param name="people">The entries. Each entry is about one hero, for example a possible guest.</param>
    /// <param name="classOf">Returns the class id of the hero that an entry is about.</param>
    public static List<T> Strangers<T>(Player player, List<T> people, Func<T, int> classOf) =>
        people.FindAll(one => !StandsBy(player, (uint)classOf(one))) is { Count: > 0 } strangers ? strangers : people;

    /// <summary>
    /// Gives a hero the skills in their row of the hero table, except those whose conditions the hero doesn't meet. If the hero already has a skill
    /// at a lower level, raises the skill to the level in the row.
    /// </summary>
    public static void Unlock(Player player, HeroInfo hero)
    {
        var row = Card(player, hero);
        var slots = SkillsOf(row);
        for (var i = 0; i < slots.Length; i++)
        {
            var (id, level, condition) = slots[i];
            if (id == 0 || !IsMet(hero, row, condition))
                continue;
            if (hero.Skills.FirstOrDefault(skill => skill.SkillId == id) is { } known)
                known.SkillLevel = Math.Max(known.SkillLevel, (uint)level);
            else
                hero.Skills.Add(new SkillInfo { Uid = player.Realm.NextId(), SkillId = (uint)id, SkillLevel = (uint)level, SkillType = 1, SkillPos = (uint)i + 1 });
        }
    }

    /// <summary>Removes each skill whose condition the hero no longer meets. Skills that the hero has learned from books are kept.</summary>
    public static void Relock(Player player, HeroInfo hero)
    {
        var row = Card(player, hero);
        var open = SkillsOf(row).Where(skill => IsMet(hero, row, skill.Condition)).Select(static skill => (uint)skill.Id).ToHashSet();
        foreach (var skill in hero.Skills.Where(skill => skill.SkillType != SkillRules.Learnt && !open.Contains(skill.SkillId)).ToArray())
            hero.Skills.Remove(skill);
    }

    /// <summary>Returns the skills of a card in the order of their slots. An empty slot has the id 0.</summary>
    public static (int Id, int Level, string Condition)[] SkillsOf(HeroHeroData row) =>
    [
        (row.Skill1ID, row.Skill1Level, row.Skill1Condition),
        (row.Skill2ID, row.Skill2Level, row.Skill2Condition),
        (row.Skill3ID, row.Skill3Level, row.Skill3Condition),
        (row.Skill4ID, row.Skill4Level, row.Skill4Condition),
        (row.Skill5ID, row.Skill5Level, row.Skill5Condition),
        (row.Skill6ID, row.Skill6Level, row.Skill6Condition),
        (row.Skill7ID, row.Skill7Level, row.Skill7Condition),
        (row.Skill8ID, row.Skill8Level, row.Skill8Condition),
        (row.Skill9ID, row.Skill9Level, row.Skill9Condition),
        (row.Skill10ID, row.Skill10Level, row.Skill10Condition),
    ];

    /// <summary>
    /// Whether a hero meets the condition of a skill: "level>=10", "star>=5" or "plevel>=3". The plevel is the number of promotions within the
    /// current star.
    /// </summary>
    private static bool IsMet(HeroInfo hero, HeroHeroData row, string condition)
    {
        if (condition.Split(">=") is not [var what, var number] || !uint.TryParse(number, NumberStyles.Integer, CultureInfo.InvariantCulture, out var needed))
            return true;
        return what.Trim() switch
        {
            "star" => row.Star >= needed,
            "plevel" => hero.StarLevel >= needed,
            _ => hero.Level >= needed,
        };
    }

    private static void Meet(Player player, uint heroClass, int star)
    {
        var isNew = player.Get<HeroBook>().Known.Add(heroClass);
        if (isNew)
            player.Push(MessageId.ReqAtlasHero, new AtlasHeroAck { Heroclassid = heroClass });
        var gain = player.Realm.Tables.Get<HeroFriendshipWhenGetHeroTable>().find(row => row.Star == star);
        if (gain != null)
            player.Get<Friendships>().Add(heroClass, (uint)(isNew ? gain.FirstTime : gain.Normal));
    }

    private static int[] FirstHeroes(Player player) =>
        TutorialChooseFirstHeroTableCustom.findByForce(player.Realm.Tables.Get<TutorialChooseFirstHeroTable>(), (int)player.Record.Force)?.Heroes ?? [];

    /// <summary>
    /// Puts the player's first heroes into the first formation for field battles. If the player has several cards of the same hero, only one is used.
    /// </summary>
    public static void FillFirstPlaces(Player player)
    {
        var heroes = player.Heroes.DistinctBy(hero => Card(player, hero).Class).Select(static hero => hero.Udid).Take(Player.TeamSize).ToArray();
        player.Get<Formations>().All[0].HeroId.Clear();
        player.Get<Formations>().All[0].HeroId.Add(heroes);
    }
}
