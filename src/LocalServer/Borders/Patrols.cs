using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Social;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Borders;

/// <summary>
/// Patrols by teams that guard a city. If a team finds an enemy, the player can order an attack, but only until the team goes on its next patrol or
/// leaves the city.
/// </summary>
internal sealed class Patrols : RulerPart
{
    private readonly Dictionary<int, Scouts> met = [];

    [Answers(MessageId.CSBorderTroopOperation)]
    private static SCBorderTroopOperation Patrol(Player player, CSBorderTroopOperation request)
    {
        Refusal.Unless(request.Operation == BorderTroopOperation.Xuncha, ErrorCode.WrongType);
        var troop = OnGuard(player, request.TeamPos);
        var rule = Rule(player);
        Refusal.Unless(player.Record.Level >= rule.PlayerLevel && troop.Soldiers > 0, ErrorCode.TeamCanNotXuncha);
        player.Pay(CurrencyType.PROVISIONS, (uint)rule.Cost);
        var reply = new SCBorderTroopOperation { TeamPos = request.TeamPos, Award = Reward(troop, rule) };
        var met = player.Get<Patrols>().met;
        met.Remove(troop.Team);
        if (player.Realm.Chance.NextDouble() >= rule.EnemyChance || Scouts.Against(troop) is not { } scouts)
            return reply;
        met[troop.Team] = scouts;
        reply.FindEnemy = true;
        reply.EnemyUserId = scouts.Ruler.Id;
        reply.EnemyName = scouts.Ruler.Name;
        reply.Enemies.Add(scouts.Heroes.Select((hero, place) =>
            new BattleEnemy { Id = hero.Id, Heroid = hero.Id, Level = hero.Level, Formation = (uint)place }));
        return reply;
    }

    /// <summary>Lets a team fight the enemy that it found on its last patrol.</summary>
    [Answers(MessageId.CSBorderTroopBattle)]
    private static SCBorderTroopBattle Fight(Player player, CSBorderTroopBattle request)
    {
        var troop = OnGuard(player, request.TeamPos);
        var realm = player.Realm;
        Refusal.Unless(player.Get<Patrols>().met.Remove(troop.Team, out var scouts), ErrorCode.BorderEnemyNotExist);
        var before = troop.Soldiers;
        var worths = scouts!.Heroes.ConvertAll(hero => HeroWorth.Bare(scouts.Ruler, hero));
        var clash = Clash.Between(realm.Chance, troop.Strength, worths.Sum(worth => worth.Power));
        var soldiers = worths.Sum(worth => worth.SoldierHealth) / HeroWorth.HealthPerSoldier;
        player.Did(GoalType.BORDER_ATTACK_SOLDIERS, (uint)(soldiers * (1 - clash.DefenderKeeps)));
        troop.Keep(clash.AttackerKeeps);
        var outcome = realm.Text(clash.AttackerWins ? "LOC_TEAMS_PATROL_WON" : "LOC_TEAMS_PATROL_LOST");
        var message = string.Format(outcome, troop.Team + 1, scouts.Ruler.Name, before - troop.Soldiers);
        player.Tell(message);
        if (clash.AttackerWins)
            player.Push(MessageId.GiveAward, new GiveAward { Award = Reward(troop, Rule(player)) }, PushTurn.AfterReply);
        else
            troop.SendHome();
        return new SCBorderTroopBattle { TeamPos = request.TeamPos, Win = clash.AttackerWins, BattleMessage = message };
    }

    [Hears]
    private static void Forget(Player player, TeamLeft news)
    {
        if (news.Kind == RunTargetType.RunToBorder)
            player.Get<Patrols>().met.Remove(news.Team);
    }

    private static BorderXunchaData Rule(Player player) => player.Realm.Tables.Get<BorderXunchaTable>().row(0);

    private static Troop OnGuard(Player player, uint team)
    {
        Refusal.Unless(team < Player.TeamCount, ErrorCode.TeamIdNotFound);
        if (player.Get<Marches>()[team] is not { HasArrived: true, Route: { RunTarget: RunTargetType.RunToBorder } way })
            throw new Refusal(ErrorCode.TeamIsNotInBorder);
        Refusal.Unless(player.Realm.Land.City((uint)way.TargetID)?.Force == player.Record.Force, ErrorCode.TeamCanNotXuncha);
        return new Troop(player, (int)team);
    }

    /// <summary>
    /// Gives the player the award for a patrol, or for a victory over an enemy that the patrol has found. If the award includes experience for
    /// heroes, the heroes of the patrolling troop get it.
    /// </summary>
    private static Award Reward(Troop troop, BorderXunchaData rule)
    {
        var award = Treasury.Reckon(troop.Ruler, rule.Award);
        foreach (var item in award.Items)
        {
            if (item.Type == (uint)Tables.AwardItemType.EXP_HERO)
                item.HeroIds.Add(troop.Members);
            troop.Ruler.GiveQuietly(item);
        }

        return award;
    }
}
