using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;
using Hufu.LocalServer.World;
using NetMsg;

namespace Hufu.LocalServer.Guild;

/// <summary>Creates three guilds in each country, so that new players have guilds to join.</summary>
internal static class SampleGuilds
{
    private const int Neighbours = 6;

    private const uint RecentActivity = 480;

    /// <summary>Number of portraits from which each member's portrait is chosen at random.</summary>
    private const int Icons = 4;

    /// <summary>
    /// Approximate merit of the best member in the sample player's guild, apart from the sample player. The other members have less.
    /// </summary>
    private const int MostMerit = 460;

    private static readonly (string English, string Chinese) ownName = ("Vanguard", "先锋");
    private static readonly (string English, string Chinese)[][] names =
    [
        [("Comrades", "同袍"), ("Blue Sky", "青云"), ("Iron Ox", "铁牛")],
        [("The Oath", "桃园"), ("Lanterns", "灯火"), ("Old Pine", "苍松")],
        [("Jade Oar", "玉桨"), ("Fishers", "渔火"), ("Red Sail", "赤帆")],
    ];

    /// <summary>
    /// Creates the guilds of all countries if there are no guilds yet. Runs after the computer players have been created, because some of them lead a
    /// guild.
    /// </summary>
    [Hears(Order = 20)]
    private static void FillCountries(Realm realm, Opened news)
    {
        if (realm.Get<GuildRoll>().All.Any())
            return;
        foreach (var (place, force) in Forces.ToChoose(realm).Index())
        {
            var country = (uint)force.ID;
            var home = (uint)force.Capital;
            var own = names[place % names.Length];
            var computers = realm.Rulers.Computers.Where(ruler => ruler.Record.Force == country).ToArray();
            var full = Found(realm, own[0], country, home, level: 1, Citizen(realm, country, home));
            Fill(full, full.LevelRow.MemberNumber - full.Members.Count);
            full.Motto = realm.Say("Twenty-four friends, one table.", "同席廿四人，共饮一坛酒。");
            var open = Found(realm, own[1], country, home, level: 2, computers.ElementAtOrDefault(0) ?? Citizen(realm, country, home));
            Fill(open, Neighbours);
            open.IsOpen = true;
            open.Motto = realm.Say("Everybody is welcome. Bring a story.", "来者皆是客，带个故事来。");
            var choosy = Found(realm, own[2], country, home, level: 3, computers.ElementAtOrDefault(1) ?? Citizen(realm, country, home));
            Fill(choosy, Neighbours);
            choosy.Motto = realm.Say("We read every request. Be patient.", "入团须经审核，请稍候。");
        }
    }

    [Hears(Order = SampleRuler.Late)]
    private static void GiveGuild(Player player, SampleRuler sample)
    {
        var realm = player.Realm;
        var day = new NewDay(1, false, false);
        if (realm.Get<GuildRoll>().IsTaken(realm.Say(ownName.English, ownName.Chinese)))
            return;
        var guild = Found(realm, ownName, SampleRuler.Force, SampleRuler.Capital, level: 3, player);
        guild.Notice = realm.Say("War council tonight at eight. Bring grain.", "今晚八点军议，请备足粮草。");
        guild.Motto = realm.Say("First through every gate.", "每战必先登。");
        Fill(guild, 2 * Neighbours);
        foreach (var (place, member) in guild.Members.Skip(1).Index())
        {
            member.Get<Membership>().Earn((uint)(MostMerit - 33 * place) + member.Record.Level);
            member.Record.RegTime = realm.Now - (uint)(place * place * 17 + 9) * GameCalendar.Minute;
            if (place % 3 == 0)
                guild.Note(GuildHistoryType.EnumGuildHistoryTypeContribute, GuildPost.Member, member, EnumGuildContributeType.Food + place % 2);
            if (place < 4)
                MemberAnswers.Appoint(player, new CSGuildChangeTitleReq { TargetId = member.Id, ChangeTitle = (GuildTitleType)(place == 0 ? GuildPost.Deputy : GuildPost.Elite) });
        }

        for (var gold = 8u; gold <= 10; gold++)
        {
            player.Get<Membership>().Earn(20 * gold);
            player.Get<Membership>().Turn(day, gold, wasPlayed: true);
        }

        foreach (var computer in realm.Rulers.Computers.Where(ruler => ruler.Record.Force == SampleRuler.Force && ruler.Record.GuildId == 0))
            guild.Applicants.Add(computer);
        guild.Applicants.Add(Citizen(realm, SampleRuler.Force, SampleRuler.Capital));
        guild.Backdate(39 * GameCalendar.Minute + 17);
        Endow(guild);
    }

    /// <summary>Gives the guild resources and a city. Afterwards, the guild can almost be upgraded: a member only has to give coins once.</summary>
    private static void Endow(GuildRecord guild)
    {
        var realm = guild.Realm;
        var next = realm.GuildLevel(guild.Level + 1)!;
        var rules = realm.GuildRow();
        guild.Stores.Put(EnumGuildContributeType.Food, 640_000);
        guild.Stores.Put(EnumGuildContributeType.Coin, (uint)(next.LevelUpCost - rules.DonateNormalMoney / 2));
        guild.Stores.Put(EnumGuildContributeType.Gold, 3_200);
        foreach (var store in guild.Stores.All)
            store.TodayVal = 0;

        // Give the guild almost all activity points that it needs for the next level. The points are added in two steps. The first step sets the
        // number of points directly. The second step adds the rest with Enliven, which also gives the guild preparation points. The guild needs
        // preparation points to declare wars.
        guild.Stores.Activity = (uint)(next.ActivityRequire - rules.ProvisionsActivity / 2 - RecentActivity);
        guild.Stores.Enliven(RecentActivity, guild.City);

        var held = realm.Land.Cities.First(city => city.Force == guild.Force && city.CityId != guild.City && city.Guild == 0);
        held.Guild = guild.Id;
        held.GuildName = guild.Name;
        guild.Stores.Prepare(held.CityId, 250);
    }

    private static GuildRecord Found(Realm realm, (string English, string Chinese) name, uint force, uint home, uint level, Player leader)
    {
        var guild = realm.Get<GuildRoll>().Found(realm.Say(name.English, name.Chinese), force, home);
        guild.Level = level;
        guild.Stores.Activity = (uint)guild.LevelRow.ActivityRequire;
        guild.Notice = realm.Say("Together we are strong.", realm.GuildRow().GuildInitNotify);
        guild.Admit(leader, leader);
        return guild;
    }

    private static void Fill(GuildRecord guild, int number)
    {
        for (var i = 0; i < number; i++)
            guild.Admit(Citizen(guild.Realm, guild.Force, guild.City), guild.Leader);
    }

    /// <summary>Creates an invented player to fill up a guild. To real players, they look like somebody who is offline.</summary>
    private static Player Citizen(Realm realm, uint force, uint home)
    {
        var player = realm.Rulers.Create();
        Naming.Bestow(player, Naming.Invent(realm));
        Settling.Join(player, force, home);
        var level = (uint)realm.Chance.Next(10, 45);
        var record = player.Record;
        record.Level = level;

        // Give players of the same level different ranks.
        record.Rank = Math.Max(1, level / 8 + 1 - (uint)realm.Chance.Next(3));
        record.Title = 2 * record.Rank - 1;
        record.Icon = Faces.Of((uint)(player.Id * Icons) + (uint)realm.Chance.Next(Icons));
        record.Reputation = level * 60;
        record.Exploit = level * 45;
        record.RegTime -= (uint)realm.Chance.Next((int)GameCalendar.Hour, (int)(20 * GameCalendar.Day));
        return player;
    }
}
