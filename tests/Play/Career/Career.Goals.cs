/*
 * Claims awards for the automated player and works on goals that are still open. PursueGoals first
 * lets FollowCard try the way through the tutorial, then goes through the open goals until Pursue
 * succeeds with one by running the chore for its type. Most chores read the server's state with
 * Look, send a request with Ask, and finish with Spend on success or Lack when something is
 * missing. ClaimGoals and FollowCard tap real widgets instead. The chores share the rest times,
 * which AtOnce and GiveToGuild clear to let a chore run again early.
 */
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.LocalServer.Court;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Goals;
using Hufu.Pages.Main;
using Hufu.Play.Tests.Goals;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Career;

/// <content>How the player claims awards for goals, and what the player does only because a goal asks for it.</content>
internal sealed partial class Career
{
    private const int MostTries = 5;
    private const int LastChapterToFollow = 3;
    /// <summary>
    /// Buy treats the mall and the soul shop differently from the other two: their offers count
    /// even when ItemNum is 0.
    /// </summary>
    private const uint CityShop = 1, Mall = 10, ArenaShop = 99, SoulShop = 100;

    /// <summary>
    /// Holds the kinds of goals whose card FollowCard has already dealt with, including those it
    /// turned down because of their page.
    /// </summary>
    private readonly HashSet<GoalType> followed = [];

    private List<GoalGoalsData> OpenGoals => Look(OpenGoalsOf);

    private static List<GoalGoalsData> OpenGoalsOf(LocalServer.Account.Player ruler)
    {
        var own = ruler.Get<GoalProgress>();
        var finished = own.ShowChapter().Finishids;
        var progress = own.ShowGoals();
        // Progress is matched to goals by position, so the place must come from the unfiltered
        // list. With a parameter of 3, a goal at 2 is open. At 3 it is no longer open, even if its
        // award hasn't been claimed yet.
        return own.Goals.Where((goal, place) => !finished.Contains((uint)goal.ID) && progress.Progress[place] < goal.Parameter).ToList();
    }

    private bool Wants(params ReadOnlySpan<GoalType> kinds)
    {
        // A plain loop is needed here, because a lambda can't capture a span.
        foreach (var goal in OpenGoals)
        {
            if (kinds.Contains(goal.Type))
                return true;
        }

        return false;
    }

    /// <summary>
    /// Claims the award of a completed goal by tapping the goal's card on the main screen. If there is no such goal, claims the award of a completed
    /// chapter on the goals page. Returns false if there is nothing to claim.
    /// </summary>
    private bool ClaimGoals()
    {
        var (due, chapter) = Look(static ruler => (ruler.Get<GoalProgress>().FirstDue, ruler.Get<GoalProgress>().ShowChapter()));
        if (due == null && chapter.Awardflag != 1)
            return false;
        if (due != null)
        {
            // Success is judged by the server's list of finished goals, not by the screen, so a
            // tap that a notice has swallowed is simply repeated.
            TapUntil(static () => PlayedGame.Find<GoalCard>(PAGE_MAIN), () => Look(ruler => ruler.Get<GoalProgress>().ShowChapter().Finishids.Contains((uint)due.ID)));
            return Spend(5, $"* is paid for goal {due.ID} {due.Type} {due.Parameter}");
        }

        TapUntil(static () => PlayedGame.Find<MainTaskInfoUI>(PAGE_MAIN_TASK_INFO).ChapterButton, static () => MenuManager.Instance.isPageShowed(PAGE_GOAL_PANEL_UI));
        Tap(game.Await<GoalPanelUI>(PAGE_GOAL_PANEL_UI).AwardButton);
        // The flag was 1 before the tap, so any other value proves that the server has paid the
        // award.
        Assert.NotEqual(chapter.Awardflag, Look(static ruler => ruler.Get<GoalProgress>().ShowChapter().Awardflag));
        AllowWarsIfWanted();
        return Spend(15, $"** ends chapter {chapter.Currentid}. {Summary()}");
    }

    /// <summary>
    /// Taps a widget until <paramref name="isDone"/> returns true. A single tap isn't enough, because a notice about a war may open above the widget
    /// at any time.
    /// </summary>
    private void TapUntil(Func<Component> widget, Func<bool> isDone)
    {
        // The condition is checked before each tap, so nothing is tapped if it already holds.
        // After five taps in vain, the next round fails and names the open pages. The widget is
        // looked up anew for each tap.
        for (var tries = 0; !isDone(); tries++)
        {
            Assert.True(tries < MostTries, $"{widget().Node} does nothing below {string.Join(' ', MenuManager.Instance.ShowPanels.Select(static page => page.PageName))}.");
            LookAtTheMap();
            Tap(widget());
        }
    }

    /// <summary>
    /// Each goal has its own rest time under its ID, so a goal that can't be advanced now doesn't
    /// hold up the others. Exists stops at the first success, which limits a call to one chore.
    /// </summary>
    private bool PursueGoals() => FollowCard() || OpenGoals.Exists(goal => IsTime($"goal {goal.ID}", 120) && Pursue(goal));

    /// <summary>
    /// Taps the card of the current goal on the main screen and lets the tutorial lead the player to the goal's page. Does this only once for each
    /// kind of goal, and only in the first chapters.
    /// </summary>
    private bool FollowCard()
    {
        // The call of Add must stay last: it marks the kind as followed, which may happen only
        // after the other conditions have let it through. A goal that already has progress needs
        // no guidance.
        if (GoalGoalsTable.Instance.findById(PlayerData.Instance.GoalId)?.Type is not { } kind || PlayerData.Instance.GoalProgress > 0
            || Look(static ruler => ruler.Get<GoalProgress>().Chapter) > LastChapterToFollow || !followed.Add(kind))
        {
            return false;
        }

        var page = GoalRoutes.Of(kind).Page;
        // The way to a mansion isn't followed. Returning false lets PursueGoals go on to the
        // chores for open goals.
        if (page == PAGE_CITY_MANSION)
            return false;
        LookAtTheMap();
        PlayedGame.Tap(PlayedGame.Find<GoalCard>(PAGE_MAIN).Node);
        Lesson.Follow(game, until: page);
        game.Await(page);
        // Reaching the page is all that is wanted, so the rest of the lesson is ended here before
        // the pages are closed.
        Lesson.BreakOff(game);

        // On the player's first visit, the arena shows an introduction. Each tap shows its next part.
        game.Until(static () =>
        {
            var isOver = !MenuManager.Instance.isPageShowed("TutorialPVP");
            if (!isOver)
                PlayedGame.Tap(0, 0);
            return isOver;
        });

        game.CloseAll();
        return Spend(15, $"is led to {page} for {kind}");
    }

    /// <summary>Tries to make progress with a goal. Returns whether this succeeded.</summary>
    private bool Pursue(GoalGoalsData goal) => goal.Type switch
    {
        GoalType.GIFT or GoalType.VISIT_HERO => GiveGift(),
        GoalType.LEARN_PROPERTY => Study(),
        GoalType.LEARN_SKILL => StudySkill(),
        GoalType.VS_PRACTICE => Practise(),
        GoalType.MARKET_QUEST_SHOP => Buy(CityShop),
        GoalType.MALL => Buy(Mall),
        GoalType.PVP_SHOP => Buy(ArenaShop),
        GoalType.SOUL_SHOP => Buy(SoulShop),
        GoalType.HERO_LIST_DECOMPOSE => ReleaseSpare(),
        GoalType.NUM_BANQUET => HostBanquet(),
        GoalType.BIOGRAPHY_HERO => HearStory(),
        GoalType.CHECK_HAS_GUILD => JoinGuild(),
        GoalType.GUILD_DONATE => GiveToGuild(plenty: 0),
        GoalType.EQUIP_FORGE => Forge(QualityType.BLUE),
        GoalType.MAKE_WEAPON_VIOLET => Forge(QualityType.VIOLET),
        GoalType.EQUIP_STRENGTHEN or GoalType.EQUIP_RESET => Improve(goal.Type),
        GoalType.CYCLE_BATTLE => AtOnce(RunGauntlet, "gauntlet"),
        GoalType.PVP_TIMES => AtOnce(FightInArena, "arena"),
        GoalType.HERO_CHALLGE => AtOnce(MeetChallengers, "challengers"),
        GoalType.ADVANTURE => AtOnce(Venture, "adventures"),
        GoalType.QUEST or GoalType.NUM_FARM_BUILD => AtOnce(ServeCity, "quests"),
        _ => false,
    };

    /// <summary>Runs a chore now, even if it isn't due yet.</summary>
    /// <param name="chore">The method that runs the chore.</param>
    /// <param name="rest">The name under which <see cref="rests"/> stores when the chore is due.</param>
    private bool AtOnce(Func<bool> chore, string rest)
    {
        // A chore asks for its own rest time, so the entry must be gone before the chore is
        // called.
        rests.Remove(rest);
        return chore();
    }

    /// <summary>Buys the given item, or the cheapest one in the shop if no item is given.</summary>
    private bool Buy(uint shop, uint item = 0, uint number = 1)
    {
        // Index must come before the filter, because the server expects the place in the full list
        // of the shop. If the first two offers are sold out, the third still has place 2. Without
        // a reply the list is empty, which is reported as a lack.
        var offers = Ask<ShopItemAck>(MessageId.ReqShopItem, new ReqShopItem { ShopId = shop })?.Items.Index()
            .Where(offer => (item == 0 || offer.Item.ItemId == item) && (offer.Item.ItemNum > 0 || shop is Mall or SoulShop)).ToList() ?? [];
        if (offers.Count == 0)
            return Lack($"anything in shop {shop} {item}");
        var (place, cheapest) = offers.MinBy(static offer => offer.Item.Price);
        // A refused purchase is reported as a lack of the currency that the offer asks for.
        return Ask(MessageId.ReqBuyShop, new ReqBuyShop { ShopId = shop, ShopPos = (uint)place, BuyNum = number }) == ErrorCode.NoError
            ? Spend(20, $"buys {cheapest.ItemId} in shop {shop}")
            : Lack($"{cheapest.Price} of {(CurrencyType)cheapest.CurrencyType} {cheapest.CurrencyId} for shop {shop}");
    }

    /// <summary>
    /// Returns the nearest hero that the player may visit and that meets the condition. Also returns the city where this hero lives.
    /// </summary>
    private (uint Class, uint City) Host(Func<HeroHeroClassData, bool> isMeant) => Look(ruler => ruler.Realm.Tables.Get<HeroHeroClassTable>()
        .filter(host => host.City > 0 && Mansions.Welcomes(ruler, host) && isMeant(host))
        .OrderBy(host => CityHall.Distance(ruler, (uint)host.City)).Select(static host => ((uint)host.ID, (uint)host.City)).FirstOrDefault());

    private bool GiveGift()
    {
        // Takes the Uid of the first stack of gifts, and 0 stands for none. In that case the
        // purchase of a gift is the whole turn, and a later call can give it away.
        var gift = Look(static ruler => ruler.Items.FirstOrDefault(stack => Bag.Row(ruler, stack.Id).Type == ItemType.ITEM_GIFT)?.Uid ?? 0);
        if (gift == 0)
            return Buy(CityShop, item: 1011) || Lack("a gift");
        var (host, city) = Host(static _ => true);
        // Host returns zeros if no hero qualifies. Otherwise each step runs only if the one before
        // succeeded: the ride to the city, the request, and then the record of the time.
        return host == 0 ? Lack("a hero who receives him")
            : Ride(city) && Ask(MessageId.ReqGiveHeroGift, new ReqGiveHeroGift { HeroClass = host, Item = { new GiftItem { ItemId = gift, ItemNum = 1 } } }) == ErrorCode.NoError
            && Spend(40, $"brings a gift to {host}");
    }

    /// <summary>
    /// Heroes of the line-up are preferred, and the others follow. A hero counts as rested when no
    /// time is left until CdTime. Without a condition any rested hero will do, since null differs
    /// from false. Returns 0 if there is none.
    /// </summary>
    private ulong Rested(Func<HeroInfo, bool>? isMeant = null) => Look(ruler =>
        LineUp(ruler).Concat(ruler.Heroes).FirstOrDefault(hero => ruler.Realm.Left(hero.CdTime) == 0 && isMeant?.Invoke(hero) != false)?.Udid ?? 0);

    private bool Study()
    {
        var (host, city) = Host(static _ => true);
        var student = Rested();
        if (host == 0)
            return Lack("a master");
        if (student == 0)
            return Lack("a rested hero");
        return Ride(city) && Ask(MessageId.ReqHeroStudy, new ReqHeroStudy { HeroClass = host, HeroId = student }) == ErrorCode.NoError
            && Spend(40, $"lets a hero study with {host}");
    }

    private bool StudySkill()
    {
        // Lists each skill of each rested hero as a pair, so that the hero and the skill can be
        // chosen together.
        var skills = Look(static ruler => ruler.Heroes.Where(hero => ruler.Realm.Left(hero.CdTime) == 0)
            .SelectMany(static hero => hero.Skills.Select(skill => (Hero: hero.Udid, Skill: skill.SkillId))).ToList());
        var (host, city) = Host(row => skills.Exists(known => row.SkillID.Contains((int)known.Skill)));
        if (host == 0)
            return Lack("a master for a skill");
        var row = Look(ruler => ruler.Realm.Tables.Get<HeroHeroClassTable>().findById((int)host)!.SkillID);
        // This finds a pair, because Host has accepted only a master who teaches at least one
        // skill from the same list. If the list is empty, no master qualifies and the method has
        // already returned.
        var (hero, lesson) = skills.Find(known => row.Contains((int)known.Skill));
        return Ride(city) && Ask(MessageId.ReqStudySkill, new ReqStudySkill { HeroClass = host, HeroId = hero, SkillId = lesson }) == ErrorCode.NoError
            && Spend(40, $"lets a hero learn skill {lesson} with {host}");
    }

    private bool Practise()
    {
        var (host, city) = Host(static _ => true);
        var hero = Rested();
        if (host == 0)
            return Lack("a master");
        if (hero == 0)
            return Lack("a rested hero");
        return Ride(city) && Duel(new ReqVSBattleBegin { Type = (uint)VSType.PRACTICE, Id = host, HeroId = hero });
    }

    private bool Duel(ReqVSBattleBegin request)
    {
        if (Ask<VSBattleBeginAck>(MessageId.ReqVSBattleBegin, request) is not { } duel)
            return false;
        // The attack needs the BattleId from the server's reply, so a duel that wasn't opened ends
        // above without costing time.
        Report(MessageId.ReqVSBattleAttack, new ReqVSBattleAttack { BattleId = duel.BattleId });
        return Spend(120, $"fights a duel with {request.Id} {request.Challengeid}");
    }

    /// <summary>Releases the weakest hero who has no task and isn't in the line-up.</summary>
    private bool ReleaseSpare()
    {
        // Stars count before levels: a hero with 2 stars at level 30 is released before one with 3
        // stars at level 1.
        var spare = Look(static ruler => ruler.Heroes.Where(hero => !BusyHeroes.Of(ruler).Contains(hero.Udid) && !LineUp(ruler).Contains(hero))
            .OrderBy(hero => Recruiting.Card(ruler, hero).Star).ThenBy(static hero => hero.Level).FirstOrDefault()?.Udid ?? 0);
        return spare == 0 ? Lack("a spare hero")
            : Ask(MessageId.CSHeroBreakDownReq, new CSHeroBreakDownReq { HeroId = { spare } }) == ErrorCode.NoError && Spend(20, "releases a hero");
    }

    private bool HostBanquet()
    {
        var letter = Look(static ruler => ruler.Items.FirstOrDefault(stack => Bag.Row(ruler, stack.Id).Type == ItemType.ITEM_BANQUET_APPLICATION)?.Uid ?? 0);
        // Without a letter of application, this turn only buys one. The banquet can follow in a
        // later call.
        return letter == 0 ? Buy(Mall, item: 5060)
            : Ask(MessageId.ReqCreateBanquet, new ReqCreateBanquet { BanquetItemUid = letter }) == ErrorCode.NoError && Spend(30, "hosts a banquet");
    }

    /// <summary>Plays the first unfinished chapter of a story, with its battles.</summary>
    private bool HearStory()
    {
        // Looks for a hero's chapter of which no ending has been reached. If there is none, the
        // default pair yields a default key.
        var chapter = Look(static ruler => ruler.Get<Stories>().Endings.FirstOrDefault(static told => told.Key.IsHero && !told.Value.Contains(true)).Key);
        if (chapter == default)
            return Lack("a story");
        var steps = Look(ruler => ruler.Get<Stories>().StepsOf(chapter));
        var next = StoryChapter.FirstStep;
        // Steps are followed through their links, not in the order of the list. A path without
        // repetition can't be longer than the list, so the count also ends a walk that goes in
        // circles.
        for (var told = 0; told < steps.Count; told++)
        {
            var step = steps.Find(step => step.Step == next)!;
            var isFight = step.Action is ActionType.BATTLE or ActionType.BATTLE_VS;
            // Only the first step, fights and the completing step are reported to the server. The
            // steps between them are just passed over.
            if (isFight || next == StoryChapter.FirstStep || step.Action == ActionType.COMPLETE)
            {
                var report = new ReqBioStepDone { IsHero = true, BioId = chapter.Story, ChapterId = chapter.Chapter, StepId = (uint)next };
                if (Ask<BioStepDoneAck>(MessageId.ReqBioStepDone, report) is not { } reply)
                    return false;
                // The report must come before the fight, because the server's reply contains the
                // data of the battle.
                if (step.Action == ActionType.BATTLE)
                    Fight(reply.Data, "the enemies of a story", isForced: true);
                else if (step.Action == ActionType.BATTLE_VS && Rested() is var champion)
                    Duel(new ReqVSBattleBegin { Type = (uint)VSType.BIOGRAPHY, Id = (uint)next, HeroId = champion, IsHeroBio = true, BioId = chapter.Story, ChapterId = chapter.Chapter });
            }

            if (step.Action == ActionType.COMPLETE)
                return Spend(180, $"has heard chapter {chapter.Chapter} of hero {chapter.Story}");
            // A step can branch, so the first way that the server's rules accept for this chapter
            // is taken.
            next = Look(ruler => step.NextStep.FirstOrDefault(way => ruler.Get<Stories>().LeadsTo(chapter, way)));
        }

        return false;
    }

    /// <summary>
    /// One request covers all types of mail. It is sent only if some letter still holds an award
    /// that hasn't been taken.
    /// </summary>
    private bool EmptyLetters() => IsTime("letters", 3600) && Look(static ruler => ruler.Get<LocalServer.Social.MailBox>().Heads.Any(static head => head is { HasAward: true, IsGetAward: false }))
        && Ask(MessageId.ReqGetMailAward, new ReqGetMailAward { MailType = { Enum.GetValues<MailType>() } }) == ErrorCode.NoError && Spend(20, "empties his letters");

    private bool TakeDailyAwards()
    {
        if (!IsTime("daily", 120))
            return false;
        var (tasks, boxes) = Look(static ruler =>
        {
            var tables = ruler.Realm.Tables;
            var waiting = ruler.ReadAttribute(USER_ATTR.SVR_DAY_HUO_YUE_DAILY_AWARD_TAKEN);
            // Each task has one bit, at its ID minus 1. A value of 5, binary 101, selects tasks 1
            // and 3, so a set bit means that the award is still to be claimed. A box is due when
            // today's activity has reached its threshold and its own attribute is still 0.
            return (tables.Get<HuoYueDailyTable>().filter(task => (waiting >> (task.ID - 1) & 1) != 0),
                tables.Get<HuoYueDailyAwardTable>().filter(box => box.HuoYue <= ruler.ReadAttribute(USER_ATTR.SVR_DAY_HUO_YUE_DAILY_TODAY) && ruler.ReadAttribute((uint)box.Key) == 0));
        });
        foreach (var task in tasks)
            Ask(MessageId.ReqTakeHuoYueSingleAward, new ReqTakeHuoYueSingleAward { Id = (uint)task.ID });
        foreach (var box in boxes)
            Ask(MessageId.ReqTakeHuoYueAward, new ReqTakeHuoYueAward { Huoyue = (uint)box.HuoYue });
        return tasks.Count + boxes.Count > 0 && Spend(5 * (tasks.Count + boxes.Count), $"takes the awards of {tasks.Count} daily tasks and {boxes.Count} boxes");
    }

    private bool OpenBoxes()
    {
        if (!IsTime("boxes", 300))
            return false;
        // The stacks are cloned so that the summary can still name the numbers from before the
        // opening, whatever using them does to the bag.
        var boxes = Look(static ruler => ruler.Items.Where(stack => Bag.Row(ruler, stack.Id).Type is ItemType.ITEM_BOX or ItemType.ITEM_HERO_TICKET).Select(static stack => stack.Clone()).ToList());
        // Boxes are opened as a whole stack, hero tickets one per stack and visit.
        foreach (var box in boxes)
            Ask(MessageId.ReqUseItem, new ReqUseItem { ItemId = box.Uid, Num = Look(ruler => Bag.Row(ruler, box.Id).Type) == ItemType.ITEM_BOX ? box.Num : 1 });
        return boxes.Count > 0 && Spend(5 * boxes.Count, $"opens {string.Join(' ', boxes.Select(static box => $"{box.Num}x{box.Id}"))}");
    }

    private bool ServeGuild()
    {
        var (guild, level) = Look(static ruler => (ruler.Record.GuildId, ruler.Record.Level));
        // The level is checked first, so a player below level 10 doesn't touch the rest time of
        // this chore.
        if (level < 10 || !IsTime("guild", 900))
            return false;
        return guild == 0 ? JoinGuild() : GiveToGuild(plenty: 50_000);
    }

    private bool JoinGuild()
    {
        // Guilds that already have an application from the player are left out, so repeated calls
        // ask different ones. Those that accept automatically are preferred, because they need no
        // answer from a member.
        var guilds = Ask<SCQueryGuildListAck>(MessageId.CSQueryGuildListReq, new CSQueryGuildListReq { End = 20 })?.GuildInfoList.Where(static guild => !guild.IsApply).ToList() ?? [];
        return (guilds.Find(static guild => guild.IsAutoAccept) ?? guilds.FirstOrDefault()) is not { } chosen ? Lack("a guild")
            : Ask(MessageId.CSJoinGuildReq, new CSJoinGuildReq { Id = chosen.GuildId }) == ErrorCode.NoError && Spend(30, $"asks the guild {chosen.GuildName} to take him in");
    }

    private bool GiveToGuild(uint plenty)
    {
        // The parameter sets how much the player keeps. With 50,000, he gives food only above
        // 55,000 and coins only above 110,000. For a goal it is 0, which lowers the limits to 5000
        // and 10,000. Food is tried before coins.
        var (member, coin, food) = Look(static ruler => (ruler.Get<LocalServer.Guild.Membership>(), ruler.Record.Coin, ruler.Record.Stamina));
        EnumGuildContributeType kind = default;
        if (food > plenty + 5000 && member.GiftsLeft(EnumGuildContributeType.Food) > 0)
            kind = EnumGuildContributeType.Food;
        else if (coin > 2 * plenty + 10_000 && member.GiftsLeft(EnumGuildContributeType.Coin) > 0)
            kind = EnumGuildContributeType.Coin;
        if (kind != default && Ask(MessageId.CSGuildContributeReq, new CSGuildContributeReq { Type = kind }) == ErrorCode.NoError)
        {
            // Clears the rest time after a gift, so that the next one needn't wait for 900 to
            // pass. Once no gift is possible or one is refused, the method goes on to the salary.
            rests.Remove("guild");
            return Spend(6, $"gives his guild {kind}");
        }

        return member.SalaryDays > 0 && Ask(MessageId.CSGetGuildSalaryReq) == ErrorCode.NoError && Spend(8, "takes his guild's salary");
    }
}
