/*
 * Checks how bonuses from many sources change the values of a hero. A test logs a player in with
 * Enter, gives bonuses with Add or directly through EffectData, and reads the result from the
 * hero. The expected values come from cutting off fractions: 244 with 3 % more is 251.32 and
 * counts as 251. EffectData and the tables are singletons that outlive a test, so state from an
 * earlier login or test must be replaced, which the helpers and one of the tests deal with.
 */
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using Shareproto;
using static Hufu.Game.State.FourPropertiesType;

namespace Hufu.Heroes.Tests;

/// <summary>
/// Tests the bonuses that the player's heroes get from cities, titles, technologies and so on. Several tests check the attack or the strength of hero
/// 2. Without bonuses, this hero has attack 244 and strength 97.
/// </summary>
public sealed class BuffTests : HeroTest
{
    /// <summary>
    /// Effect 51 raises strength, here by a fixed 2.2 and not by a percentage.
    /// </summary>
    private static readonly CommonEffect moreStrength = new() { Eid = 51, Valueadd = 2.2f };

    /// <summary>
    /// Test cases: where a bonus comes from, and the attack of hero 2 with this bonus. An attack of 244 means that the bonus doesn't count.
    /// </summary>
    public static TheoryData<string, int> Sources => new()
    {
        { "nothing", 244 },
        { "a city of the force: 3 % attack", 251 },
        { "a city for cavalry: 5 % attack", 256 },
        { "a city of the guild: 3 % attack", 251 },
        { "a city of another guild", 244 },
        { "a title: 1 % attack", 246 },
        { "the atlas: 3 strength", 252 },
        { "a technology at level 3: 3 % attack", 251 },
        { "a work agent: 3 % attack", 251 },
        { "a weapon: 2.2 strength, which counts as 3", 252 },
        { "a fate in the hero's team: 12 % attack", 244 },
    };

    [Theory]
    [MemberData(nameof(Sources))]
    public void Every_source_of_bonuses_raises_a_hero_s_attack_immediately(string source, int attack)
    {
        // Heroes 1, 2 and 3 together complete a fate, so it is there from the start in every case.
        // It must not show in the 244 below, because that call names no team.
        Enter(new sc_enter_srv { TeamInfo = Teams([1, 2, 3]) }, Record(1), Record(2), Record(3));
        var hero = Hero(2);
        Assert.Equal(244, hero.GetCurrentFourPropertiesOfBuff(TYPE_ATTACK));

        Add(source);
        Assert.Equal(attack, hero.GetCurrentFourPropertiesOfBuff(TYPE_ATTACK));
    }

    [Fact]
    public void A_fate_strengthens_a_hero_only_in_the_team_that_completes_it()
    {
        Enter(new sc_enter_srv { TeamInfo = Teams([1, 2, 3]) }, Record(1), Record(2), Record(3));
        var hero = Hero(2);
        // Asks for the attack as it would be in a certain team. With the fate, it is 244 * 1.12 =
        // 273.28, which counts as 273.
        int Attack(FateTeamType type, int index) => hero.GetCurrentFourPropertiesOfBuff(TYPE_ATTACK, type, index);
        Assert.Equal((244, 273, 244), (Attack(FateTeamType.None, -1), Attack(FateTeamType.TEAM, 0), Attack(FateTeamType.PVP, 1)));

        // Puts the same three heroes into the second PvP team. Only that team gains the fate, and
        // the first one stays at 244.
        for (var place = 0; place < 3; place++)
            Player.ChangePvpFormationSetting(1, place, Hero(place + 1));
        Assert.Equal((244, 273), (Attack(FateTeamType.PVP, 0), Attack(FateTeamType.PVP, 1)));

        // Takes hero 3 out of the normal team. The fate breaks there at once but lasts in the PvP
        // team, where the hero still stands.
        Player.ChangeTeamSetting(0, 2, null);
        Assert.Equal((244, 273), (Attack(FateTeamType.TEAM, 0), Attack(FateTeamType.PVP, 1)));

        var effects = EffectData.Instance;
        // Hero 3 is now in no normal team, which is reported as -1.
        Assert.Equal((0, -1, 1), (effects.GetTeamIndex(2), effects.GetTeamIndex(3), Assert.Single(effects.GetPvpTeamIndex(2))));
        // The list describes a whole team with four places, and 0 stands for the empty one.
        Assert.True(effects.GetIsTeamIn([1, 2, 3, 0], FateTeamType.PVP, 1));
        Assert.False(effects.GetIsTeamIn([1, 2, 3, 0], FateTeamType.TEAM, 0));
        effects.GetTeamTypeByHero(3, out var type, out var index);
        Assert.Equal((FateTeamType.PVP, EffectData.PVP_ATTACK_TEAM_INDEX), (type, index));
    }

    [Fact]
    public void A_percentage_raises_only_the_attribute_values_added_before_it()
    {
        Enter();
        var hero = new LocalHeroData { BaseHeroData = new HeroHeroData { Strength = 100, Wisdom = 100 } };
        void Give(params string[] effects) => hero.localBuffData.UpdateBuffInfoToHero(effects, EffectData.BuffType.City);

        // The third field is a percentage and the fourth a fixed amount. The first 50 % finds
        // nothing to raise, then 10 are added, and the second 50 % turns them into 15. The
        // malformed text and the unknown effect 999 are passed over without an error.
        Give("51:-1:0.5:0", "51:-1:0:10", "51:-1:0.5:0", "nonsense", "999:-1:1:1");
        Assert.Equal(115, hero.Strength);
        // Effect 56 adds 5 to both strength and wisdom. Its 90 % raises neither the 15 that
        // strength already has nor its own 5, so strength goes from 115 to 120.
        Give("56:-1:0.9:5");
        Assert.Equal((120, 105), (hero.Strength, hero.Wisdom));
    }

    [Fact]
    public void Resistance_counts_in_the_power()
    {
        Enter();
        var hero = new LocalHeroData { BaseHeroData = HeroHeroTable.Instance.findById(2), HeroLevel = 1 };
        // The first two effects make up the expected resistance of 10 + 5 = 15. The third one has
        // 0 in its second field instead of -1 and must add nothing, although it is the largest.
        hero.localBuffData.UpdateBuffInfoToHero(["5:-1:0.1:0", "6:-1:0.05:0", "5:0:0.5:0"], EffectData.BuffType.Legion_Tech);
        Assert.Equal((15, 5), (hero.localBuffData.GetResistance(TYPE_RESIST), hero.localBuffData.GetResistance(TYPE_TACTICS_RESIST)));
        Assert.Equal(2646 + 3000 + 1500, hero.GetCurrentPowerOfBuff(FateTeamType.TEAM, 0, isEnemy: true));
    }

    [Fact]
    public void A_battle_takes_all_bonuses_along_and_leaves_none_behind()
    {
        Enter(new sc_enter_srv { TeamInfo = Teams([1, 2, 3]) }, Record(1), Record(2), Record(3));
        foreach (var source in (string[])["a city for cavalry: 5 % attack", "a title: 1 % attack", "the atlas: 3 strength", "a work agent: 3 % attack"])
            Add(source);
        var hero = Hero(2);
        var attack = hero.GetCurrentFourPropertiesOfBuff(TYPE_ATTACK);
        var strength = hero.Strength;
        Assert.Equal(100, strength);

        // The list may contain null for an empty place.
        EffectData.Instance.UpdateHeroBuffData([Hero(1), null, hero, Hero(3)]);
        // Hero 2 gets 0.12 from the fate, 0.01 from the title, 0.03 from the work agent and 0.05
        // from the city for cavalry. Hero 3 gets the same without the last one.
        Assert.Equal(0.12f + 0.01f + 0.03f + 0.05f, hero.GetExternEffect(COEffectType.ATT, out _), 5);
        Assert.Equal(0.12f + 0.01f + 0.03f, Hero(3).GetExternEffect(COEffectType.ATT, out _), 5);
        Assert.Equal((1, 100), (Assert.Single(hero.ActiveFates), hero.Strength));

        // After this call, the hero is back at the plain strength of 97. UpdatePlayerBuffData must
        // then restore exactly the values from before the battle.
        EffectData.Instance.AddTitleEffect(hero, 0);
        Assert.Equal(97, hero.Strength);
        EffectData.Instance.UpdatePlayerBuffData();
        Assert.Equal((attack, strength), (hero.GetCurrentFourPropertiesOfBuff(TYPE_ATTACK), hero.Strength));
    }

    [Fact]
    public void The_bonuses_for_one_value_from_all_sources_are_added_up()
    {
        Enter();
        Add("a city of the force: 3 % attack");
        Add("a title: 1 % attack");
        Add("a technology at level 3: 3 % attack");
        Add("a work agent: 3 % attack");

        // Here, 2 is the id of the attack effect. The four sources give 0.03 + 0.01 + 0.03 + 0.03
        // = 0.10, and none of them gives a fixed amount. The comparison allows a small difference
        // because sums of floats are not exact.
        EffectData.Instance.GetBuffValueBuId(2, out var percent, out var amount);
        Assert.Equal((0.10f, 0), (percent, amount), (a, b) => Math.Abs(a.Item1 - b.Item1) < 1e-5 && a.Item2 == b.Item2);
        // Force 5 is the one that HoldCity gives to both the player and the city, so only the
        // city's 0.03 is found.
        EffectData.Instance.GetCityBuffValueById(5, 2, out percent, out _);
        Assert.Equal(0.03f, percent, 5);
        EffectData.Instance.RemoveAllGuildTechBuff();
        EffectData.Instance.GetBuffValueBuId(2, out percent, out _);
        Assert.Equal(0.07f, percent, 5);
    }

    [Fact]
    public void After_a_new_login_the_bonuses_of_the_former_one_are_gone()
    {
        Enter(Record(2));
        Add("a title: 1 % attack");
        EffectData.Instance.UpdateGuildTechBuffData(1, 3);
        // The title and the technology add up to 4 %, and 244 * 1.04 = 253.76 counts as 253.
        Assert.Equal(253, Hero(2).GetCurrentFourPropertiesOfBuff(TYPE_ATTACK));
        var former = Player;

        Enter(Record(2));
        Assert.Equal(244, Hero(2).GetCurrentFourPropertiesOfBuff(TYPE_ATTACK));
        // The player object of the former login still exists. Changing its title must not reach
        // the heroes of the new login.
        former.TitleId = 3;
        Assert.Equal(244, Hero(2).GetCurrentFourPropertiesOfBuff(TYPE_ATTACK));
    }

    private static TeamInfoAck Teams(ulong[] heroes) => new() { Infos = { new TeamInfo { HeroId = { heroes } } } };

    /// <summary>
    /// Gives the player one of the bonuses in <see cref="Sources"/>. Most bonuses are chosen by an id, for example the id of a title. The size of
    /// such a bonus is in the game's tables, not in this method.
    /// </summary>
    private static void Add(string source)
    {
        // Two of the sources have no case here on purpose of the table: "nothing" adds nothing,
        // and the fate already comes with the team given to Enter.
        switch (source)
        {
            case "a city of the force: 3 % attack": HoldCity(buff: 3, guildBuff: 0); break;
            case "a city for cavalry: 5 % attack": HoldCity(buff: 10, guildBuff: 0); break;
            case "a city of the guild: 3 % attack": HoldCity(buff: 0, guildBuff: 3, guild: 7); break;
            case "a city of another guild": HoldCity(buff: 0, guildBuff: 3, guild: 8); break;
            case "a title: 1 % attack": Player.TitleId = 1; break;
            case "the atlas: 3 strength":
                Player.ActiveHeros.Add(2);
                EffectData.Changed();
                break;
            case "a technology at level 3: 3 % attack":
                // The technology goes to level 2 first and then to level 3. The expected 3 % shows
                // that the later level replaces the earlier one and is not added to it.
                EffectData.Instance.UpdateGuildTechBuffData(1, 2);
                EffectData.Instance.UpdateGuildTechBuffData(1, 3);
                break;
            case "a work agent: 3 % attack":
                Player.FieldData.Add(new WorkAgentFieldItem { Heroclass = 14 });
                EffectData.Changed();
                break;
            case "a weapon: 2.2 strength, which counts as 3":
                Player.WeaponData.UpdateWeapon(new EquipData { Id = 5, Herouid = 2, Feff = moreStrength });
                break;
        }
    }

    /// <summary>
    /// Gives the player's force a city with the given bonuses. The player belongs to guild 7, so a
    /// city of guild 7 passes on its guild bonus and one of guild 8 does not.
    /// </summary>
    private static void HoldCity(int buff, int guildBuff, ulong guild = 0)
    {
        const int City = 9001;
        // The table is shared by the tests, so a row left by an earlier call is removed before the
        // new one is added under the same id.
        WorldCityCityTable.Instance.delete(static row => row.ID == City);
        WorldCityCityTable.Instance.add(new WorldCityCityData { ID = City, CityOccForceBuff = [buff], CityOccGuildBuff = [guildBuff] });
        Hold(City, force: 5, guild);
        Player.GuildId = 7;
        Player.ForceId = 5;
    }
}
