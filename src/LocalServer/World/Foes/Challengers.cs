using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Duels;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>
/// Heroes who wait beside the roads to challenge a player to a duel or a battle, or to ask a question. Afterwards, the hero stays until the player
/// collects the award. Heroes also leave when their time is up, unless the player has locked them or is fighting them.
/// </summary>
internal sealed partial class Challengers : RulerPart
{
    public const uint Duel = 0;
    public const uint Battle = 1;
    public const uint Question = 2;
    public const uint Won = 1;
    public const uint Lost = 2;

    private const int AtATime = 3;
    private const uint SecondsBetweenVisits = 3600;

    private uint nextVisit;

    /// <summary>Id of the challenger whom the player is fighting. He waits for the result, even if his time is up. 0 if there is none.</summary>
    private ulong opponent;

    public List<HeroChallenge> All { get; } = [];

    public override uint Due => Earliest(Impatient.Select(hero => hero.Overtime));

    /// <summary>The heroes who leave when their time is up.</summary>
    private IEnumerable<HeroChallenge> Impatient => All.Where(hero => hero is { Lock: false, Result: 0 } && hero.Challengeid != opponent);

    public override void Advance()
    {
        foreach (var hero in Impatient.Where(hero => Realm.Left(hero.Overtime) == 0).ToArray())
            Remove(hero);
        if (Player.IsPresent)
            Come().ForEach(Tell);
    }

    /// <summary>
    /// Begins a duel and returns the class id of the hero who has challenged the player. Refuses the request if the challenge doesn't exist or is
    /// already over.
    /// </summary>
    /// <param name="id">Id of the challenge.</param>
    public uint BeginDuel(ulong id)
    {
        var hero = Find(Player, id);
        Refusal.Unless(hero is { Type: Duel, Result: 0 }, ErrorCode.NoTimes);
        Face(id);
        return hero.Heroclass;
    }

    [Answers(MessageId.CSGetHeroChallenge)]
    private static GetHeroChallenges List(Player player)
    {
        player.Get<Challengers>().Come();
        return new GetHeroChallenges { Challenge = { player.Get<Challengers>().All } };
    }

    [Answers(MessageId.ReqChallengeQuestion)]
    private static ReqChallengeQuestion Answer(Player player, ReqChallengeQuestion answer)
    {
        var hero = Find(player, answer.Challengeid);
        Refusal.Unless(hero is { Type: Question, Result: 0 }, ErrorCode.NoTimes);
        var isRight = player.Realm.Tables.Get<NewAdvQuestionsTable>().find(row => row.ID == hero.Qaid)!.Answer == answer.Challengeoption;
        hero.Choice = answer.Challengeoption;
        hero.Result = isRight ? Won : Lost;
        player.Get<Challengers>().Tell(hero);
        return answer;
    }

    [Answers(MessageId.ReqChallengeResult)]
    private static ReqChallengeResult Collect(Player player, ReqChallengeResult request)
    {
        var hero = Find(player, request.Challengeid);
        Refusal.Unless(hero.Result != 0, ErrorCode.AdvantureEventNotDone);
        var awards = player.Realm.Tables.Get<HeroChallengeAwardTable>().find(row => row.HeroClass == hero.Heroclass)!;
        var prize = hero switch
        {
            { Result: Lost } => awards.AnswerAwardLose,
            { Type: Question } => awards.AnswerAwardWin,
            { Type: Battle } => awards.WarAwardWin,
            _ => awards.OVOAwardWin,
        };
        player.Give(new Award { Items = { prize.SelectMany(award => Treasury.Reckon(player, award).Items) } });
        player.Did(GoalType.HERO_CHALLGE);
        player.AddToAttribute(USER_ATTR.SVR_DAY_CHALLENGE_TIMES_KEY, 1);
        player.Get<Challengers>().Remove(hero);
        return request;
    }

    [Hears]
    private static void Begin(Player player, BattleStarting news) =>
        player.Get<Challengers>().Face(news.Battle.Source == BattleSource.Challenge ? news.Battle.Subject : 0);

    /// <summary>Marks a challenger as beaten if the player has won the battle. If the player has lost, they can try again.</summary>
    [Hears]
    private static void Decide(Player player, BattleEnded news)
    {
        var own = player.Get<Challengers>();
        own.Face(0);
        if (news is not { IsWin: true, Battle.Source: BattleSource.Challenge } || own.All.Find(hero => hero.Challengeid == news.Battle.Subject) is not { } beaten)
            return;
        beaten.Result = Won;
        own.Tell(beaten);
    }

    /// <summary>Stores whether the player has won a duel against a challenger. A draw counts as a defeat. The player can't repeat the duel.</summary>
    [Hears]
    private static void Decide(Player player, DuelEnded news)
    {
        var own = player.Get<Challengers>();
        if ((VSType)news.Request.Type != VSType.CHALLENGE || own.All.Find(hero => hero.Challengeid == news.Request.Challengeid) is not { } met)
            return;
        met.Result = news.IsWin ? Won : Lost;
        own.Tell(met);
    }

    [Hears]
    private static void Leave(Player player, HeroJoined news)
    {
        var own = player.Get<Challengers>();
        own.All.FindAll(hero => hero.Heroclass == news.HeroClass && hero.Result == 0).ForEach(own.Remove);
    }

    private static HeroChallenge Find(Player player, ulong id) =>
        player.Get<Challengers>().All.Find(hero => hero.Challengeid == id) ?? throw new Refusal(ErrorCode.NoThisHero);

    /// <summary>
    /// Adds new challengers if it is time for them. They all have different kinds of challenges, as long as there are enough kinds.
    /// </summary>
    private List<HeroChallenge> Come()
    {
        var tables = Realm.Tables;
        var record = Player.Record;
        var come = new List<HeroChallenge>();
        while (Realm.Left(nextVisit) == 0 && All.Count < AtATime && record.CampCityId > 0)
        {
            var heroes = tables.Get<HeroChallengeTroopsTable>().filter(row =>
                row.Level <= record.Level && row.Title <= record.Rank && !All.Exists(hero => hero.Heroclass == row.HeroClass));
            var kinds = tables.Get<HeroChallengeBasicTable>().filter(row => row.Probability > 0 && !All.Exists(hero => hero.Type == row.EventType));
            if (heroes.Count == 0 || kinds.Count == 0)
                break;
            heroes = Recruiting.Strangers(Player, heroes, static row => row.HeroClass);
            come.Add(Arrive(Realm.Chance.Pick(heroes, row => row.Probability), Realm.Chance.Pick(kinds, row => row.Probability)));
        }

        if (come.Count > 0)
            nextVisit = Realm.Now + SecondsBetweenVisits;
        return come;
    }

    private void Face(ulong id)
    {
        // If the time of the former opponent is up, he may leave from now on, but not at an earlier time.
        if (All.Find(hero => hero.Challengeid == opponent) is { } former)
            former.Overtime = Math.Max(former.Overtime, Realm.Now);
        opponent = id;
    }

    private HeroChallenge Arrive(HeroChallengeTroopsData who, HeroChallengeBasicData kind)
    {
        var spot = Wayside.FreeSpot(Player);
        var questions = Realm.Tables.Get<NewAdvQuestionsTable>();
        var hero = new HeroChallenge
        {
            Challengeid = Realm.NextId(),
            Heroclass = (uint)who.HeroClass,
            Level = (uint)who.Level,
            Type = (uint)kind.EventType,
            Overtime = Realm.Now + (uint)kind.Survive,
            Path = spot.Road,
            Percent = spot.Share,
        };
        if (hero.Type == Question)
            hero.Qaid = (uint)questions.row(Realm.Chance.Next(questions.NumRows)).ID;
        else if (hero.Type == Battle)
            hero.Battleid = Player.Get<Battles>().Open(BattleSource.Challenge, hero.Challengeid, who.TeamID[0]).Id;
        All.Add(hero);
        return hero;
    }

    private void Tell(HeroChallenge hero) => Player.Push(MessageId.SCGetHeroChallenge, new UpHeroChallenge { Upchallenge = { hero.Clone() } });

    private void Remove(HeroChallenge hero)
    {
        All.Remove(hero);
        Player.Get<Battles>().Close(BattleSource.Challenge, hero.Challengeid);
        Player.Push(MessageId.SCGetHeroChallenge, new UpHeroChallenge { Delchallenge = { hero } });
    }
}
