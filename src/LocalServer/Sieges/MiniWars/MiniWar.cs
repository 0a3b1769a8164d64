using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Matchingproto;
using NetMsg;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;
using WorldWarInfo = Shareproto.WorldWarInfo;

namespace Hufu.LocalServer.Sieges;

/// <summary>
/// A player's current mini war: a siege in which no other player takes part. Copies of the player's teams fight in it at full strength. The teams
/// themselves lose no soldiers.
/// </summary>
internal sealed class MiniWar : RulerPart
{
    private ulong id;

    /// <summary>Data of the current mini war. Null if the player isn't in one.</summary>
    public WorldWarInfo? War => id == 0 ? null : Player.Realm.Get<Siege>(id).War;

    /// <summary>
    /// Enters the mini war of a level, or continues it if the player has already begun it. A mini war of another level is given up.
    /// </summary>
    [Answers(MessageId.CSLittleWarFight)]
    private static SCCreateMiniWar Fight(Player player, LittleWarFight request)
    {
        var own = player.Get<MiniWar>();
        var level = player.Get<Campaign>().Open(request.Cid, request.Pid);
        var isExisted = own.War?.Type == level.CopyID;
        if (!isExisted)
            own.Start(level);
        player.Push(MessageId.ReqWorldWar, Wars.List(player));
        return new SCCreateMiniWar
        {
            MiniWarID = own.id,
            CopyID = (uint)level.CopyID,
            BattleIP = Realm.BattleHost,
            BattlePort = player.Realm.BattlePort,
            IsExisted = isExisted,
        };
    }

    /// <summary>Gives up the mini war. This costs nothing.</summary>
    [Answers(MessageId.CSLeaveMiniWar)]
    private static SCLeaveMiniWar Leave(BattleConnection client, CSLeaveMiniWar request)
    {
        if (client.Player.Get<MiniWar>() is var own && own.id == request.WorldWarId)
            own.GiveUp();
        client.Leave();
        return new SCLeaveMiniWar();
    }

    [Answers(MessageId.CSMiniWorldWarKeepRun, IsAwaited = true)]
    private static void GoOn(BattleConnection client, CSMiniWorldWarKeepRun request) => client.Siege(request.WorldWarId).Script?.Talk = 0;

    [Hears]
    private static void Settle(Realm realm, SiegeEnded news)
    {
        var (war, field) = news;
        if (realm.Get<Siege>(war.Id).Script is not { } script || realm.Rulers.Find(script.Ruler) is not { } ruler)
            return;
        var notice = Spoils.Notice(news, Wars.Figures(war, field));
        notice.StarFlag = field.Victor == Side.Attacker ? script.Stars(field) : 0;
        ruler.Push(MessageId.WorldWarEnd, notice, PushTurn.BeforeRecords);
        ruler.Get<MiniWar>().id = 0;
        if (field.Victor == Side.Attacker)
            ruler.Get<Campaign>().Win(script.Level(field), notice.StarFlag);
    }

    private void GiveUp()
    {
        if (id != 0)
            Player.Realm.Get<Siege>(id).Forget();
        id = 0;
    }

    /// <summary>
    /// Starts a mini war. Builds only the spawn points and the obstacles of the map. The script of the mini war adds all other buildings.
    /// </summary>
    private void Start(RaidPeripheryLevelData level)
    {
        var realm = Player.Realm;
        var rule = SiegeRules.Of(realm.Tables).War((uint)level.CopyID)!;
        var field = new Field { Realm = realm, Scene = rule.SceneID, Regrouping = rule.RebirthCD };
        foreach (var block in field.Map.Blocks.Where(block => (Kind)block.BuildingType is Kind.SPAWNPOINT or > Kind.CATAPULT))
            field.Build(block.ID, (Kind)block.BuildingType, (Side)block.Force);
        var forces = Forces(field).ToList();
        Refusal.Unless(forces.Count > 0, ErrorCode.SetTeamError);
        field.MatchTo(forces.Max(force => force.FullStrength));
        forces.ForEach(force => field.Enlist(force));

        GiveUp();
        id = realm.NextId();
        var war = new WorldWarInfo
        {
            Id = id,
            Type = (uint)level.CopyID,
            Force1 = Player.Record.Force,
            Force2 = (uint)level.Force2,
            Time = realm.Now,
            Length = (uint)rule.Time,
            StartLeftTime = realm.Now,
            EndLeftTime = realm.Now + (uint)rule.Time,
        };
        realm.Get<Siege>(id).Stage(war, field, new Script { Ruler = Player.Id, Copy = level.CopyID });
    }

    /// <summary>Creates the player's troops. A hero who is in several teams fights only in the first.</summary>
    private IEnumerable<Agent> Forces(Field field)
    {
        var placed = new HashSet<ulong>();
        foreach (var team in Player.Get<MarchingTeams>().Small)
        {
            if (team.Huid.Take(Player.TeamSize).Where(placed.Add).Select(Player.Heroes.Find).OfType<HeroInfo>().ToList() is not [var leader, ..] heroes)
                continue;
            var kinds = heroes.ConvertAll(hero => Recruiting.Card(Player, hero).SoldierType);
            var strength = Math.Max(1, HeroWorth.Of(Player, heroes).Sum(hero => hero.SoldierHealth) / HeroWorth.HealthPerSoldier);
            yield return new Agent
            {
                Lord = field.Enrol(Player, Side.Attacker),
                Team = (int)team.Idx,
                Side = Side.Attacker,
                Kind = kinds.Contains((SoldierType)team.Type) ? (SoldierType)team.Type : kinds[0],
                Hero = leader.Id,
                Soldiers = strength,
                FullStrength = strength,
            };
        }
    }
}
