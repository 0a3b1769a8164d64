/*
 * Checks what the client keeps of the player's data and how messages from the server change it. A
 * test logs in with Enter, whose message gives the first state, and then sends changes with Push.
 * The last argument of Push is a condition that holds once the change has arrived, usually because
 * a callback has filled a list or raised a counter. That callback must therefore be added before
 * the push. Other tests call the calculations in Util on heroes, skills and money directly.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;
using Onlineproto;

namespace Hufu.Heroes.Tests;

public sealed class CacheTests : HeroTest
{
    [Fact]
    public void A_push_adds_changes_and_removes_heroes()
    {
        Enter(Record(1), Record(2));
        var kept = Hero(2);
        var told = new List<(List<long> Uids, List<DataChangeType> Changes)>();
        Player.OnHeroesChanged.Add((uids, changes) => told.Add((uids, changes)));

        // A record with nothing but the id of a hero means that the hero is gone.
        var gone = new HeroInfo { Udid = 1 };
        // Hero 1 is removed twice in the same message. The second removal finds no hero and must
        // not be reported, so three changes are expected and not four.
        Push(MessageId.ReqHero, new HeroAck { Heros = { Record(3), gone, Record(102, level: 9, uid: 2), gone } }, () => told.Count > 0);

        var (uids, changes) = Assert.Single(told);
        Assert.Equal([3, 1, 2], uids);
        Assert.Equal([DataChangeType.TYPE_ADD, DataChangeType.TYPE_DELETE, DataChangeType.TYPE_UPDATE], changes);
        // The hero with id 2 is still the same object, though its record is now 102 and its level
        // 9. Code that holds on to a hero therefore sees the new values.
        Assert.Equal([kept, Hero(3)], Player.Heroes.ToArray());
        Assert.Equal((102, 9, 1), (kept.BaseHeroData.ID, kept.HeroLevel, kept.Children.Count));
        Assert.Equal((kept, null), (Player.IsGetHeroByClass(2), Player.IsGetHeroByClass(1)));
    }

    [Fact]
    public void Friendships_tell_what_they_gained_after_the_entry()
    {
        Enter(new sc_enter_srv { HeroFriendship = new HeroFriendshipAck { HeroFri = { Friend(1, 1, 30), Friend(2, 2, 80) } } });
        // What comes with the entry is the starting point and doesn't count as a gain.
        Assert.Empty(Player.GetFriendshipList);
        // Holds the experience needed to leave levels 0, 1 and 2.
        int[] needs = [.. Enumerable.Range(0, 3).Select(static level => HeroFriendshipLevelUpTable.Instance.findByLevel(level)!.Exp)];

        Push(MessageId.ReqHeroFriendship, new HeroFriendshipAck { HeroFri = { Friend(1, 1, 50), Friend(2, 3, 10), Friend(4, 3, 5) } },
            () => Player.GetFriendshipList.Count == 3);
        // The second value is the new level, or 0 if the level stayed the same. Friend 2 rose from
        // level 2 with 80 to level 3 with 10, so it gained the rest of level 2, needs[2] - 80, and
        // 10 more. Friend 4 was unknown and counts from level 0, so it gained all three levels and
        // 5.
        Assert.Equal([new(1, 0, 20), new(2, 3, 10 + needs[2] - 80), new(4, 3, 5 + needs.Sum())], Player.GetFriendshipList);
        Assert.Equal(new HeroFriendshipData(2, 3, 10), Player.GetHeroFriendshipByClass(2));
    }

    [Fact]
    public void Pages_of_skill_books_are_merged()
    {
        Enter();
        var told = new List<string>();
        Player.OnSkillFragmentChanged.Add((all, added) => told.Add($"{string.Join(' ', all)}, new {string.Join(' ', added)}"));
        Push(MessageId.SCSkillFragmentNtf, new SCSkillFragmentNtf { Skillfragment = { Pages(5, 1), Pages(7, 2) } }, () => told.Count == 1);
        Push(MessageId.SCSkillFragmentNtf, new SCSkillFragmentNtf { Skillfragment = { Pages(7, 0), Pages(9, 4) } }, () => told.Count == 2);

        // Only the count for skill 5 differs from what is already known, so only 5 may be
        // reported.
        Push(MessageId.SCSkillFragmentNtf, new SCSkillFragmentNtf { Skillfragment = { Pages(5, 3), Pages(7, 0), Pages(9, 4) } }, () => told.Count == 3);

        // The first message reports no skill as new, since there was nothing before it. Skill 9 is
        // new in the second one. Skill 7 is listed there because its count fell from 2 to 0.
        Assert.Equal(["5 7, new ", "7 9, new 9", "5, new "], told);
        Assert.Equal((3, 0, 4, 0), (Count(5), Count(7), Count(9), Count(11)));
        int Count(int skill) => Player.GetSkillFragmentBySkillId(skill);
    }

    [Fact]
    public void A_star_up_takes_the_least_grown_heroes_that_nobody_misses()
    {
        Enter(Record(2, promotion: 4), Record(2, level: 9, uid: 11), Record(2, uid: 12), Record(2, promotion: 1, uid: 13), Record(102, uid: 14), Record(1));
        Player.ChangeFormationSetting(0, 0, Hero(12));
        // The order goes from the least to the most grown: 12 has gained nothing, 11 has a higher
        // level, 13 has a promotion, and 14 has the record 102. Hero 1 is of another class and
        // doesn't appear.
        Assert.Equal([12, 11, 13, 14], Player.GetStarUpCostHero(Hero(2), removeNotEat: false).Select(hero => hero.UID));
        // Hero 12 stands in a formation and drops out, as do 13 and 14. A higher level alone
        // doesn't protect hero 11.
        Assert.Equal([11], Player.GetStarUpCostHero(Hero(2), removeNotEat: true).Select(hero => hero.UID));

        var preview = Util.GetHeroStarUpParam(Hero(2), [Hero(11), Hero(12)]);
        // The first card raises the star level from 4 to 5, and the second one carries over to
        // star 6 with level 0. With a single card, the hero stops at star 5 with level 5.
        Assert.Equal((5, 4, 6, 0, 1), (preview.OldStar, preview.OldStarLevel, preview.NewStar, preview.NewStarLevel, preview.NewAwakenLevel));
        Assert.Equal((2, 0, 50313 + 60000), (preview.CostCardNum, preview.RemainCardNum, preview.Coin));
        Assert.Equal(30, preview.Items[5103]);

        var withOne = Util.GetHeroStarUpParam(Hero(2), [Hero(11)]);
        Assert.Equal((5, 5, 1, 0), (withOne.NewStar, withOne.NewStarLevel, withOne.CostCardNum, withOne.RemainCardNum));
    }

    [Fact]
    public void Weapons_are_replaced_in_their_place_and_sum_their_effects()
    {
        Enter(Record(2));
        Player.WeaponData.SetData([Weapon(1, 2, 0.1f), Weapon(2, 0, 0.2f), Weapon(3, 2, 0.3f)]);
        var told = new List<long>();
        Player.WeaponData.OnUpdateAllWeapons.Add(told.AddRange);
        // Weapon 1 exists already, so this replaces it in its place. The order of the keys stays
        // 1, 3 after weapon 2 is deleted.
        Push(MessageId.EquipAdd, new EquipAdd { Equip = Weapon(1, 2, 0.4f) }, () => told.Count == 1);
        Push(MessageId.EquipDel, new EquipDel { Equipid = 2 }, () => told.Count == 2);

        Assert.Equal([1, 3], Player.WeaponData.Weapons.Keys);
        var worn = Player.WeaponData.GetWeaponsByHero(2).ToArray();
        // Both weapons of hero 2 have the same effect, so they give one entry with 0.4 + 0.3 =
        // 0.7.
        Assert.Equal(0.7f, Assert.Single(LocalWeaponData.GetEffects(worn)).Valuemult, 5);
        var strengthened = new WeaponItem(new EquipData { Seff = new Shareproto.CommonEffect { Eid = 3, Valuemult = 0.2f } });
        // Effect 2 comes before effect 3, although the weapon with effect 3 is first in the list.
        Assert.Equal([2u, 3u], LocalWeaponData.GetEffects([strengthened, .. worn]).Select(static effect => effect.Eid));
        // Adding up must not write into the effects of the weapons themselves. Weapon 1 still has
        // its own 0.4 and not the sum.
        Assert.Equal(0.4f, Player.WeaponData.GetWeaponByUid(1)!.FEffect!.Valuemult);
        Assert.Equal((int)(244 * 1.7f), Hero(2).GetCurrentFourPropertiesOfBuff(FourPropertiesType.TYPE_ATTACK));
    }

    [Fact]
    public void Adventures_are_added_changed_and_removed_as_the_server_sends_them()
    {
        Enter(new sc_enter_srv { Newadv = new NewAdvInfoAck { Tuse = 3, Wares = { Ware(1, Adventure(1, 1), Adventure(1, 2)) } } });
        var adventures = Player.AdvDataNew;
        Assert.Equal((3, 2), (adventures.getWareDataBgType(1)!.UseCount, adventures.getEventsToDo().Count));

        var changed = 0;
        var removed = 0;
        adventures.OnEventChange.Add(_ => changed++);
        adventures.OnRemoveEvent.Add(_ => removed++);
        // This has the same ids as an event from the entry, so the push changes that event instead
        // of adding a third one.
        var finished = Adventure(1, 2);
        finished.State = (uint)NewAdvEventState.FINISHED;
        Push(MessageId.NewAdvEventInfoReq, finished, () => changed == 1);
        Assert.True(adventures.GetIsHaveCompleteAdvEvent());
        Assert.Equal(2, Assert.Single(adventures.getEventsOfCanRec()).EventId);

        Push(MessageId.NewAdvEventDoneReq, new NewAdvEventack { Wareid = 1, Eventid = 2 }, () => removed == 1);
        Assert.Equal(1, Assert.Single(adventures.getEvents()).EventId);
    }

    [Fact]
    public void Given_up_skills_come_back_as_books_and_pages()
    {
        Enter();
        var curve = HeroSkillLevelUpTable.Instance.findById(1)!;
        var row = HeroSkillSkillTable.Instance.find(skill => skill.LevelUpCurveID == curve.ID)!;
        LocalHeroData With(int exp) => new() { HeroSkills = { new LocalHeroSkillData { BaseSkillData = row, SkillExp = exp, SkillLevel = 1 } } };

        // The experience of two pages and 5 more is expected to come back as three pages. The id
        // of a page is the id of its skill plus 10,000.
        var few = Assert.Single(Util.GetListAwardByHeroData(With(curve.SkillPageExpNeed * 2 + 5)));
        Assert.Equal((row.ID + 10_000, 3, true), (few.Id, few.Num, few.isFragmentPage));
        var many = Util.GetListAwardByHeroData(With(curve.SkillBookExpNeed + 250));
        Assert.Equal((1, false), (many[0].Num, many[0].isFragmentPage));
        // The awards after the book stand for the remaining 250. Together they must be worth at
        // least 1 and at most 250, so the player never gets back more than was spent.
        Assert.InRange(250 - many.Skip(1).Sum(award => award.Num * ItemPropTable.Instance.findById(award.Id)!.ExtraValue), 0, 249);
    }

    [Fact]
    public void Prices_are_compared_with_what_the_player_has()
    {
        Enter();
        Player.SpecialMoney = 50;
        Player.BindSpecialMoney = 60;
        Player.Wood = 5;
        // Both kinds of special money count for gold: 50 + 60 = 110 covers a price of 100, which
        // neither would alone.
        Assert.True(Util.HasEnoughMoney(CurrencyType.GOLD, 100, 0));
        // 110 / 30 gives 3 whole purchases. A price of 0 gives 0 and must not lead to a division
        // by zero.
        Assert.Equal((3, 0), (Util.GetMaxNumberCanBuy(CurrencyType.GOLD, 30, 0), Util.GetMaxNumberCanBuy(CurrencyType.GOLD, 0, 0)));
        Assert.True(Util.HasEnoughMoney(CurrencyType.WOOD, 5, 0));
        Assert.False(Util.sHasEnoughMoney(CurrencyType.WOOD, 0));
        Assert.False(Util.HasEnoughMoney(CurrencyType.ITEM, 0, 1));
    }

    private static HeroFriendship Friend(uint heroClass, uint level, uint exp) => new() { HeroClass = heroClass, FriendshipLv = level, FriendshipExp = exp };

    private static SkillFragment Pages(uint skill, uint count) => new() { Skillid = skill, Value = count };

    /// <summary>
    /// Effect 2 raises the attack by a percentage, so 0.1 means 10 %. A weapon whose hero is 0 is
    /// worn by nobody.
    /// </summary>
    private static EquipData Weapon(ulong id, ulong hero, float attack) =>
        new() { Id = id, Herouid = hero, Feff = new Shareproto.CommonEffect { Eid = 2, Valuemult = attack } };

    private static NewAdvWareData Ware(int id, params NetMsg.NewAdvEventData[] events) => new() { Wid = id, Flag = 1, Events = { events } };

    private static NetMsg.NewAdvEventData Adventure(int ware, int id) => new() { Wid = ware, Eid = id, State = (uint)NewAdvEventState.OCCURS };
}
