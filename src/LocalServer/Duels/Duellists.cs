using Hufu.LocalServer.Account;
using Hufu.LocalServer.Court;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Duels;

/// <summary>Creates the two sides of a duel. Refuses the request if one of the two heroes can't take part.</summary>
internal static class Duellists
{
    /// <summary>Id of the opponent in the tutorial's duel.</summary>
    public const uint GuidesOpponent = 1001;

    private const uint FirstTrainer = 90000;
    private const int GreatStar = 5;
    private const double GuidesStrength = 0.6;

    public static VSBattlePlayer Champion(Player player, ReqVSBattleBegin request)
    {
        var hero = HeroAnswers.Own(player, request.HeroId);
        Refusal.Unless(IsLesson(request) || player.Realm.Left(hero.CdTime) == 0, ErrorCode.DoTaskHeroInCD);
        return OfRuler(player, hero);
    }

    /// <summary>
    /// Whether this is the tutorial's duel. Its opponent always attacks, so that the effect of the player's own actions is easy to see and the duel
    /// is short.
    /// </summary>
    public static bool IsLesson(ReqVSBattleBegin request) => (VSType)request.Type == VSType.TRAINNING && request.Id == GuidesOpponent;

    /// <summary>Called when the heroes first charge at each other. Only then the duel costs the player something.</summary>
    public static void Tire(Player player, ReqVSBattleBegin request)
    {
        if ((VSType)request.Type is not (VSType.PRACTICE or VSType.TRAINNING) || IsLesson(request))
            return;
        HeroAnswers.Own(player, request.HeroId).CdTime = player.Realm.Now + (uint)player.Realm.Tables.Get<QuestQuestCommonInfoTable>().row(0).HeroCD;
        if ((VSType)request.Type == VSType.PRACTICE)
            player.Get<Lessons>().Spend(request.Id);
    }

    public static VSBattlePlayer OfCard(HeroHeroData card) => Side((uint)card.ID, card.Star, card.VSHealth, card.Strength);

    public static VSBattlePlayer OfRuler(Player player, HeroInfo hero)
    {
        var card = Recruiting.Card(player, hero);
        var side = Side(hero.Id, card.Star, card.VSHealth, HeroWorth.StrengthOf(player, hero));
        side.UserId = player.Id;
        side.UserName = player.Name;
        side.Force = player.Record.Force;
        return side;
    }

    public static VSBattlePlayer Opponent(Player player, ReqVSBattleBegin request, VSBattlePlayer champion)
    {
        switch ((VSType)request.Type)
        {
            case VSType.PRACTICE:
                var teacher = OfClass(player.Realm, request.Id);
                player.Get<Lessons>().RequireFree(request.Id);
                return teacher;
            case VSType.TRAINNING when request.Id == GuidesOpponent:
                var partner = OfEnemy(player.Realm, (int)GuidesOpponent);
                partner.Strength = (uint)(GuidesStrength * champion.Strength);
                return partner;
            case VSType.TRAINNING when request.Id >= FirstTrainer:
                return OfEnemy(player.Realm, (int)request.Id);
            case VSType.BIOGRAPHY:
                return OfEnemy(player.Realm, StoryAnswers.Duellist(player, request));
            case VSType.NEWADV:
                return OfClass(player.Realm, player.Get<Adventures>().Challenge((int)request.BioId, (int)request.ChapterId));
            case VSType.CHALLENGE:
                return OfClass(player.Realm, player.Get<Challengers>().BeginDuel(request.Challengeid));
            default:
                throw new Refusal(ErrorCode.WrongType);
        }
    }

    [Hears]
    private static void EndAdventure(Player player, DuelEnded news)
    {
        if ((VSType)news.Request.Type == VSType.NEWADV)
            player.Get<Adventures>().Decide((int)news.Request.BioId, (int)news.Request.ChapterId, news.IsWin);
    }

    public static VSBattlePlayer OfClass(Realm realm, uint id)
    {
        var hero = realm.Land.HeroClass(id) ?? throw new Refusal(ErrorCode.NoThisHero);
        return Side(id, (int)hero.Star.Lv, realm.Tables.Get<HeroHeroClassTable>().findById((int)id)!.VSHealth, (int)hero.Strength.Lv);
    }

    private static VSBattlePlayer OfEnemy(Realm realm, int id) => realm.Tables.Get<EnemyEnemyTable>().findById(id) is { } row
        ? Side((uint)id, row.VSStar, row.VSHealth, row.Strength)
        : throw new Refusal(ErrorCode.NoThisHero);

    /// <summary>
    /// Creates the data of a hero in a duel. The hero must defend twice before the first ultra attack. Heroes with at least five stars only need to
    /// defend once.
    /// </summary>
    private static VSBattlePlayer Side(uint id, int star, int health, int strength) =>
        new() { Id = id, Star = (uint)star, Hp = (uint)health, Strength = (uint)strength, Nuqi = Bout.FullGauge - (star >= GreatStar ? 1u : 2) };
}
