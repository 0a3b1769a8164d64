using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Answers requests about heroes: their formations, their friendship with the player, the items used on them, and the souls that can be exchanged for
/// new heroes.
/// </summary>
internal static class HeroAnswers
{
    [Answers(MessageId.ReqHeroFormation)]
    public static HeroFormationAck Formations(Player player) => new() { Formation = { player.Get<Formations>().All }, CurFormation = player.Get<Formations>().Current };

    [Answers(MessageId.SetHeroFormation)]
    public static void SetFormation(Player player, SetHeroFormation request)
    {
        Refusal.Unless(request.Pos < player.Get<Formations>().All.Length && request.Formation != null, ErrorCode.InvalidFormation);
        CheckOwn(player, request.Formation!.HeroId, ErrorCode.InvalidFormation);
        player.Get<Formations>().All[request.Pos] = request.Formation;
        player.Get<Formations>().Current = request.Pos;
    }

    [Answers(MessageId.ReqHeroFriendship)]
    public static HeroFriendshipAck Friendship(Player player) => new() { HeroFri = { player.Get<Friendships>().All } };

    [Answers(MessageId.ReqHeroGeneralSoul)]
    public static HeroGeneralSoulAck Souls(Player player) => new() { HeroSoul = { player.Get<HeroSouls>().All } };

    /// <summary>Uses items on a hero. For each type of item, a method marked with <see cref="UsesAttribute"/> applies the effect.</summary>
    [Answers(MessageId.ReqHeroUseItem)]
    public static HeroUserItemAck UseItems(Player player, ReqHeroUseItem request)
    {
        var hero = Own(player, request.HeroId);
        Refusal.Unless(request.ItemId.Count == request.Num.Count && request.ItemId.Distinct().Count() == request.ItemId.Count, ErrorCode.WrongNumber);
        var reply = new HeroUserItemAck { HeroId = hero.Udid };
        foreach (var (stack, number) in request.ItemId.Zip(request.Num))
            ItemUses<HeroItemUse>.Use(player, stack, number, row => new HeroItemUse(hero, row, number, request, reply));
        player.Report(new HeroGrown());
        return reply;
    }

    /// <summary>
    /// Gives a hero the experience from books of one type. Refuses the request if the hero was already at the highest level before the request.
    /// </summary>
    /// <remarks>A request can contain several types of books. This method is called once for each type. If the books of one type raise the hero to
    /// the highest level, the books of the remaining types are still accepted.</remarks>
    [Uses(ItemType.ITEM_BOOK_EXP)]
    public static void ReadBooks(Player player, HeroItemUse books)
    {
        var before = books.Hero.Level;
        Refusal.Unless(before < MaxLevel(player) || books.Reply.IsLevelUp, ErrorCode.ExceedUpperLimit);
        Raise(player, books.Hero, (uint)books.Row.ExtraValue * books.Number);
        books.Reply.IsLevelUp |= books.Hero.Level > before;
    }

    public static HeroInfo Own(Player player, ulong id) => player.Heroes.Find(id) ?? throw new Refusal(ErrorCode.NoThisHero);

    /// <summary>Returns the highest hero level that the player's own level allows.</summary>
    public static uint LevelAllowedBy(Player ruler)
    {
        var limits = ruler.Realm.Tables.Get<PlayerCommonDataTable>();
        return limits.NumRows == 0 ? uint.MaxValue : (uint)limits.row(0).PlayerLevelLimit(new RulerFacts(ruler));
    }

    /// <summary>
    /// Refuses the request if the list contains heroes of other players or two cards of the same hero, or if it is longer than a team. 0 is an empty
    /// slot.
    /// </summary>
    public static void CheckOwn(Player player, IReadOnlyCollection<ulong> heroes, ErrorCode refusal)
    {
        Refusal.Unless(heroes.Count <= Player.TeamSize, refusal);
        var classes = heroes.Where(id => id != 0).Select(id => Recruiting.Card(player, Own(player, id)).Class).ToArray();
        Refusal.Unless(classes.Distinct().Count() == classes.Length, refusal);
    }

    /// <summary>Gives experience to a hero. Whatever exceeds the highest level is lost.</summary>
    public static void Raise(Player player, HeroInfo hero, uint experience)
    {
        var levels = player.Realm.Tables.Get<HeroLevelUpTable>();
        var before = hero.Level;
        hero.Exp += experience;
        while (HeroLevelUpTableCustom.findByLevel(levels, (int)hero.Level + 1) is { } next && hero.Exp >= next.Exp)
        {
            if (hero.Level >= MaxLevel(player))
            {
                hero.Exp = 0;
                break;
            }
            hero.Exp -= (uint)next.Exp;
            hero.Level++;
        }
        if (HeroLevelUpTableCustom.findByLevel(levels, (int)hero.Level + 1) == null)
            hero.Exp = 0;
        Recruiting.Unlock(player, hero);
        if (hero.Level > before)
            player.Report(new HeroGrown());
    }

    /// <summary>
    /// Returns the highest level that heroes can reach now. The limit depends on the player's level and on how far the player's country has developed
    /// (see <see cref="WorldTrend"/>).
    /// </summary>
    private static uint MaxLevel(Player player) => Math.Min(LevelAllowedBy(player), WorldTrend.Of(player).Limit(TrendRight.HeroLevel));
}
