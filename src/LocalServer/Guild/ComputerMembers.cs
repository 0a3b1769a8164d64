using Hufu.LocalServer.Account;
using Hufu.LocalServer.Social;
using NetMsg;

namespace Hufu.LocalServer.Guild;

/// <summary>
/// Decides what computer players do in guilds. They only join a guild if it has invited them or if a real player in it is online. This helps real
/// players to find members for their guilds.
/// </summary>
internal static class ComputerMembers
{
    private const double ChanceToAsk = 0.3;

    [Hears]
    private static void Join(Player ruler, ComputerTurn turn)
    {
        if (ruler.Record.GuildId != 0)
            return;
        var guilds = ruler.Realm.Get<GuildRoll>().Of(ruler.Record.Force).Where(guild => !guild.IsFull).ToArray();
        var choice = Array.Find(guilds, guild => guild.Invited.Contains(ruler));
        if (choice == null && ruler.Realm.Chance.NextDouble() < ChanceToAsk)
            choice = Array.Find(guilds, guild => guild.Members.Exists(member => member.IsPresent));
        if (choice != null)
            GuildAnswers.Join(ruler, new CSJoinGuildReq { Id = choice.Id });
    }

    [Hears]
    private static void Give(Player ruler, ComputerTurn turn) =>
        GuildGifts.Give(ruler, new CSGuildContributeReq { Type = (EnumGuildContributeType)ruler.Realm.Chance.Next(1, 4) });

    [Hears]
    private static void Admit(Player ruler, ComputerTurn turn) =>
        MemberAnswers.Decide(ruler, new CSGuildApplyOperateReq { Type = GuildApplyListOpType.EnumGuildApplyListOpTypeAgreeAll });

    [Hears]
    private static void Raise(Player ruler, ComputerTurn turn) => GuildGifts.Raise(ruler);

    /// <summary>
    /// Lets a computer player that leads a guild make the person with the most merit a deputy. If no post is free, another deputy becomes an ordinary
    /// member.
    /// </summary>
    [Hears]
    private static void Promote(Player ruler, ComputerTurn turn)
    {
        var guild = Membership.GuildLedBy(ruler);
        var best = guild.Members.Where(static member => member.IsPerson).MaxBy(static member => (Merit(member), -(int)member.Peek<Membership>().Post));
        if (best == null || best.Peek<Membership>().Post == GuildPost.Deputy)
            return;
        var deputies = guild.Holders(GuildPost.Deputy).ToArray();
        if (deputies.Length >= guild.LevelRow.Seats(GuildPost.Deputy))
            Appoint(deputies.MinBy(static deputy => (deputy.IsPerson, Merit(deputy)))!, GuildPost.Member);
        Appoint(best, GuildPost.Deputy);

        static uint Merit(Player member) => member.Peek<Membership>().TotalMerit;
        void Appoint(Player member, GuildPost post) =>
            MemberAnswers.Appoint(ruler, new CSGuildChangeTitleReq { TargetId = member.Id, ChangeTitle = (GuildTitleType)post });
    }

    /// <summary>
    /// Lets a computer player invite another player to its guild. Only players without a guild are invited, and each of them at most once a day.
    /// </summary>
    [Hears]
    private static void Invite(Player ruler, ComputerTurn turn)
    {
        var realm = ruler.Realm;
        var guest = realm.Rulers.Present.FirstOrDefault(other => other.Record.GuildId == 0 && other.Record.Force == ruler.Record.Force
            && other.Record.Level >= realm.GuildRow().CreatePlayerLevel && realm.Since(other.Get<Membership>().LastInvited) >= GameCalendar.Day
            && !other.Get<Acquaintances>().BlackList.Contains(ruler.Id));
        if (guest == null || ruler.Record.GuildId == 0)
            return;
        GuildAnswers.Invite(ruler, new CSGuildInviteReq { TargetUserId = guest.Id });
        guest.Get<Membership>().LastInvited = realm.Now;
    }
}
