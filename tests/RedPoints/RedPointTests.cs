/*
 * Puts a player into the game with a made-up login snapshot, pushes server messages at the client
 * and reads the red points from UIUpdateTips. Start has to come first in a test, because it enters
 * the game and then sets up the tips for that player. Push delivers a message and gets a condition
 * that tells when the client has handled it. Where time matters, Frame.Step moves the clock on, so
 * no test has to wait.
 */
using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Heroes.Tests;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using Shareproto;

namespace Hufu.RedPoints.Tests;

/// <summary>Tests when a button shows a red dot. The dot means that there is something new, something to do or something to collect.</summary>
public sealed class RedPointTests : HeroTest
{
    private const uint StoneToStrengthen = 5401;
    private const uint StoneToRecast = 5402;
    private const uint LevelOfGear = 20;

    /// <summary>
    /// Read anew at each use, because Initialize(true) sets the tips up again and a kept reference
    /// could be out of date.
    /// </summary>
    private static UIUpdateTips Tips => UIUpdateTips.Instance;

    /// <summary>
    /// The expected number is a set of flags, as a comparison with the first row shows, where 14 =
    /// 2 + 4 + 8. One stone too few for strengthening removes 2, and one too few for recasting
    /// removes 8. If a hero wears the second piece, 4 is gone. Too low a level or too few coins
    /// remove both 2 and 4 but leave recasting.
    /// </summary>
    [Theory]
    [InlineData(42, 10000, 2, 3, 0, 14)]
    [InlineData(19, 10000, 2, 3, 0, 8)]
    [InlineData(42, 10000, 1, 3, 0, 12)]
    [InlineData(42, 10000, 2, 2, 0, 6)]
    [InlineData(42, 10000, 2, 3, 9, 10)]
    [InlineData(42, 799, 2, 3, 0, 8)]
    [InlineData(42, 10000, 0, 0, 9, 0)]
    public void Gear_has_a_red_point_only_for_improvements_that_the_player_can_pay(uint level, uint coin, uint stones, uint recastStones, ulong wearerOfOther, int gains)
    {
        var reply = Snapshot(level, coin, (StoneToStrengthen, stones), (StoneToRecast, recastStones));
        reply.Equips.Add([new EquipData { Id = 1, Equipid = 1 }, new EquipData { Id = 2, Equipid = 1, Herouid = wearerOfOther }]);
        Start(reply);

        // Fills WeaponTipsDic, so it must run before the dictionary is read. The key 1 is the Id
        // of the first piece, not its Equipid, which both pieces share.
        Tips.uiTipWeapon.GetWeaponTipsData();

        Assert.Equal(gains, Tips.uiTipWeapon.WeaponTipsDic[1]);
        // The tip in the main menu doesn't follow the flags of this piece: the second row has a
        // gain of 8 but no tip, the last row has no gain but a tip.
        Assert.Equal(level >= LevelOfGear, Tips.uiTipWeapon.GetWeaponMainUITips());
    }

    [Fact]
    public void Only_items_that_were_won_since_the_login_count_as_new()
    {
        Start(Snapshot(level: 42));
        Assert.False(Tips.uiTipsBag.GetBagPropTips());
        Push(MessageId.ReqItem, Items((1, 5), (2, 5)), Tips.uiTipsBag.GetBagPropTips);
        // Forgets the items of the first push, so that the list can show what the second push
        // adds.
        Tips.uiTipsBag.mPropList.Clear();

        // Item 1 falls from 5 to 4 and isn't new. Item 2 rises from 5 to 6 and item 3 appears, so
        // both are.
        Push(MessageId.ReqItem, Items((1, 4), (2, 6), (3, 1)), Tips.uiTipsBag.GetBagPropTips);

        Assert.Equal([2, 3], Tips.uiTipsBag.mPropList.Select(static prop => prop.UID));
    }

    /// <summary>
    /// Level 8 is enough and 7 isn't. Without fights, an activity of 2 reaches the first award,
    /// which lights the point until it is taken. With that award taken, 6 reaches a further one.
    /// </summary>
    [Theory]
    [InlineData(8, 1, 0, 0, true)]
    [InlineData(7, 1, 0, 0, false)]
    [InlineData(8, 0, 2, 0, true)]
    [InlineData(8, 0, 1, 0, false)]
    [InlineData(8, 0, 2, 1, false)]
    [InlineData(8, 0, 6, 1, true)]
    public void The_arena_s_red_point_is_lit_for_free_fights_and_unclaimed_awards(uint level, uint fights, uint activity, uint isFirstAwardTaken, bool isLit)
    {
        Start(Snapshot(level));
        PushAttributes((USER_ATTR.SVR_DAY_ARENA_TIMES_KEY, fights), (USER_ATTR.SVR_DAY_ARENA_SCORE_KEY, activity),
            ((uint)PvpActiveAwardTable.Instance.row(0).Key, isFirstAwardTaken), (USER_ATTR.SVR_FOREVER_ARENA_PVP_MEDAL, 70));

        // The medals came in the same push, so this also shows that an attribute unrelated to the
        // red point is taken over.
        Assert.Equal((isLit, 70), (Tips.uiTipsPvp.IsPvpTipActive(), Player.PvpMedal));
    }

    [Fact]
    public void A_new_chapter_of_a_story_has_a_red_point_until_it_was_seen()
    {
        var reply = Snapshot(level: 42);
        reply.BioHeroInfo = new BioHeroInfoAck { Info = { new BioData { Id = 1, ChapterData = { new BioChapterData { Id = 1 } } } } };
        Start(reply);
        // Puts out the points of the countries first, so that the chapter alone can light the one
        // checked below.
        foreach (var country in BiographyCountryCountryTable.Instance)
            Tips.uiTipsBio.SetCountryRedPointState(country.ID, 0);

        Assert.True(Tips.uiTipsBio.GetHeroIsShowRedPoint());
        Assert.Equal((1, 1), (Tips.uiTipsBio.GetHeroInfoRedPointState(1), Tips.uiTipsBio.GetBioHeroChapterRedPointState(1, 1)));
        // State 0 means seen. As no other chapter is new, the point of the whole list must go out
        // with it.
        Tips.uiTipsBio.SetBioHeroChapterRedPointState(1, 1, 0);
        Assert.False(Tips.uiTipsBio.GetHeroIsShowRedPoint());
    }

    /// <summary>
    /// Four stars earn an award that two don't. Once it is marked as taken, the point stays dark
    /// until more stars, here 6, earn the next.
    /// </summary>
    [Theory]
    [InlineData(2, 0, false)]
    [InlineData(4, 0, true)]
    [InlineData(4, 1, false)]
    [InlineData(6, 1, true)]
    public void Stars_of_small_wars_earn_awards_once(uint stars, uint taken, bool isLit)
    {
        Start(Snapshot(level: 42));
        PushAttributes((115064, taken));
        var isTold = false;
        // Register the callback before the reply is pushed. It ends the wait, and the result is
        // read only afterwards.
        Tips.uiTipsBio.GetMiniWarTips(() => isTold = true);
        Push(MessageId.CSLittleWarInfoReq, new LittleWarInfoAck { Points = { new LittleWarPoint { Cid = 1, Pid = 1, Starnum = stars } } }, () => isTold);

        Assert.Equal(isLit, Tips.uiTipsBio.IsShowTipsMiniWar);
    }

    /// <summary>
    /// Bit n stands for objective n. In stage 3, objectives 1 and 2 are behind the player, which
    /// gives 0b0110. Finishing stage 3 adds bit 3. In stage 1 nothing has been reached yet.
    /// </summary>
    [Theory]
    [InlineData(3, false, 0b0110)]
    [InlineData(3, true, 0b1110)]
    [InlineData(1, false, 0)]
    public void Objectives_of_the_own_country_are_paid_when_they_are_reached(uint stage, bool isFinished, int awards)
    {
        Start(Snapshot(level: 42));
        // Null means that the callback hasn't run. Zero can't serve for that, since it is the
        // valid answer in the last case.
        int? told = null;
        Tips.uiTipsWorldObjectives.WorldObjectiveTips(mask => told = mask);
        Push(MessageId.CSGetTheWorldTrendStage, new SCGetTheWorldTrendStage { Stage = stage, Isfinished = isFinished }, () => told != null);

        Assert.Equal(awards, told);
    }

    [Fact]
    public void A_held_city_yields_again_after_its_time()
    {
        Start(Snapshot(level: 42));
        Player.LGData.LegionGuildInfo.TakeOwn(new GuildInfo { Level = 3 });
        Hold(city: 5, force: 1);
        var isTold = false;
        // Kept in a variable because the same delegate is needed to unregister it at the end.
        // MenuManager is shared and would go on calling it.
        Action<EventArgs> tell = _ => isTold = true;
        MenuManager.Instance.registerEvent(Const.UIEvents.ON_UPDATE_MAINUI_GUILD_EFF, tell);
        var output = WorldCityLevelDataTable.Instance.find(static row => row.Level == 1)!.OutputTime;

        // A last collection at time 0 is long past, so city 5 can yield. City 99 isn't counted,
        // hence the number 1.
        Tips.uiTipsGuild.UpdateGuildCityAwake(Held((5, 0), (99, 0)), null);
        Assert.Equal((true, 1), (Tips.uiTipsGuild.IsOccupancyRankAward, Tips.uiTipsGuild.OccupancyNum));
        // Sets the last collection so that 60 seconds remain. After 59 seconds nothing may be
        // announced, and after 59 + 3 = 62 it must have been.
        Tips.uiTipsGuild.UpdateGuildCityAwake(Held((5, (uint)Util.ConvertDataTimeToTimeStamp(Timer.Now) - (uint)output + 60)), null);
        Assert.False(Tips.uiTipsGuild.IsOccupancyRankAward);
        Frame.Step(59);
        Assert.False(isTold);
        Frame.Step(3);
        Assert.True(isTold);

        MenuManager.Instance.unregisteEvent(Const.UIEvents.ON_UPDATE_MAINUI_GUILD_EFF, tell);
    }

    [Fact]
    public void The_feast_s_red_point_is_lit_when_the_next_free_draw_is_ready()
    {
        Start(Snapshot(level: 42));
        Tips.uiTipsFeast.SetLeftTime(1, 30);
        Assert.False(Tips.uiTipsFeast.GetFeastRedpoint());
        Frame.Step(31);
        Assert.True(Tips.uiTipsFeast.GetFeastRedpoint());
    }

    [Fact]
    public void New_features_are_remembered_for_each_player()
    {
        Start(Snapshot(level: 42));
        // The 7 in the key is the player's id from Snapshot. The entry "x" isn't a number: it must
        // be skipped on reading and is gone when the list is written again.
        Preferences.Set("FuncOpen7", "2;x;6");
        Assert.True(Tips.UITipsFunction.Contains(FunctionType.GUILD) && Tips.UITipsFunction.Contains(FunctionType.WEAPON));
        Tips.UITipsFunction.Remove(FunctionType.GUILD);
        Tips.UITipsFunction.Add(FunctionType.BANQUET);

        // Sets the tips up again, so that the checks below see what was stored and not what was
        // still in memory.
        UIUpdateTips.Initialize(true);

        Assert.False(Tips.UITipsFunction.Contains(FunctionType.GUILD));
        Assert.True(Tips.UITipsFunction.Contains(FunctionType.BANQUET));
        Assert.Equal("6;0", Preferences.GetText("FuncOpen7"));
    }

    [Fact]
    public void The_hero_list_has_a_red_point_for_new_heroes_and_those_who_can_be_promoted()
    {
        Start(Snapshot(level: 42));
        Assert.False(Tips.uiTipsHeroList.IsHeroListTipActive() || Tips.uiTipsGenerals.GetIsShowRedPoint());

        Push(MessageId.ReqHero, new HeroAck { Heros = { new HeroInfo { Udid = 50, Id = 5, Level = 1 } } }, Tips.uiTipsHeroList.IsHeroListTipActive);
        Assert.True(Tips.uiTipsHeroList.IsHeroNew(50));
        Tips.uiTipsHeroList.ClearTip();
        Assert.False(Tips.uiTipsHeroList.IsHeroListTipActive());

        var heroClass = HeroHeroClassTable.Instance.row(0);
        var needed = HeroGeneralSoulTable.Instance.findByStar(heroClass.Star)!.Number;
        // Just one entry may count: the class that has exactly the needed number of souls. The key
        // -1 belongs to no hero class and is ignored in spite of its 9999 souls, and a single soul
        // isn't enough for the third entry.
        Tips.uiTipsHeroList.UpdateSoulList(new Dictionary<int, GeneralSoulData>
        {
            [-1] = new(-1, 9999),
            [heroClass.ID] = new(heroClass.ID, needed),
            [heroClass.ID + 1] = new(heroClass.ID + 1, 1),
        });
        Assert.Equal(1, Tips.uiTipsHeroList.SoulNum);
    }

    private static void Start(sc_enter_srv reply)
    {
        Enter(reply);
        UIUpdateTips.Initialize(true);
    }

    /// <summary>
    /// Items with the number 0 are left out, so a test can pass 0 for an item that the player
    /// doesn't own. The item's id serves as its unique id too.
    /// </summary>
    private static sc_enter_srv Snapshot(uint level, uint coin = 0, params (uint Id, uint Number)[] items) => new()
    {
        PlayerData = new NetMsg.PlayerData { Id = 7, Level = level, Coin = coin, Force = 5 },
        Items = new ItemAck { Items = { items.Where(static item => item.Number > 0).Select(static item => Item(item.Id, item.Id, item.Number)) } },
    };

    private static NetMsg.ItemInfo Item(ulong uid, uint id, uint number) => new() { Uid = uid, Id = id, Num = number };

    private static ItemAck Items(params (ulong Uid, uint Number)[] items) =>
        new() { Items = { items.Select(static item => Item(item.Uid, 5300 + (uint)item.Uid, item.Number)) } };

    private static SCGetOccupyCityInfo Held(params (uint Id, uint Taken)[] cities) =>
        new() { Citys = { cities.Select(static city => new OccupyCityInfo { Id = city.Id, Lastgettime = city.Taken }) } };

    /// <summary>
    /// Registers the listener before the push and waits until it is called, so the attributes are
    /// in place when this returns.
    /// </summary>
    private void PushAttributes(params (uint Key, uint Value)[] attributes)
    {
        var isTold = false;
        Player.PlayerAttributeData.OnAttributeChanged.Add(_ => isTold = true);
        IMessage told = new SCUpdateUserAttrsForCliAck
        {
            Attrs = new UserAttrs { Attr = { attributes.Select(static entry => new UserAttr { Key = entry.Key, Value = entry.Value, Strvalue = ByteString.Empty }) } },
        };
        Push(MessageId.CSUpdateUserAttrsForCli, told, () => isTold);
    }
}
