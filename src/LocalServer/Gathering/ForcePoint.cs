using Hufu.LocalServer.Account;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Gathering;

/// <summary>A resource point that countries fight for. Only troops of the country that holds the point can gather resources there.</summary>
internal sealed class ForcePoint : RealmPart
{
    private const int PlaceBits = 32;
    private const uint SecondsOfFight = 60;

    /// <summary>Value of the field "Change" in messages that only report which country now holds a resource point.</summary>
    private const uint OnlyHolder = 1;

    private readonly List<Troop> attackers = [];
    private Quarry quarry = new(0);
    private int kind;
    private uint holder;
    private uint nextFight;
    private uint recovery;

    public override uint Due => Earliest(quarry.Due, nextFight, recovery);

    /// <summary>
    /// Id of the resource point in messages. It contains the id of the place twice: in the upper and in the lower 32 bits. Clients read the upper
    /// half. Messages about fights only contain the lower half.
    /// </summary>
    public ulong Uid => (ulong)Place.ID << PlaceBits | (uint)Place.ID;

    public bool IsExhausted => recovery != 0;

    public ResourceWorldPositionData Place => Realm.Tables.Get<ResourceWorldPositionTable>().findById(int.Parse(Key))!;

    public IEnumerable<Troop> Defenders => quarry.Gatherers.Select(gatherer => gatherer.Troop);

    private ResourceForceData Kind => Realm.Tables.Get<ResourceForceTable>().findById(kind)!;

    public static IEnumerable<ForcePoint> All(Realm realm) =>
        realm.Tables.Get<ResourceWorldPositionTable>().filter(place => realm.Get<ForcePoint>((ulong)place.ID).kind != 0)
            .Select(place => realm.Get<ForcePoint>((ulong)place.ID));

    public static ForcePoint? Find(Realm realm, ulong uid) =>
        realm.Tables.Get<ResourceWorldPositionTable>().findById((int)(uid >> PlaceBits)) != null
        && realm.Get<ForcePoint>(uid >> PlaceBits) is { kind: not 0 } point && point.Uid == uid ? point : null;

    /// <summary>Creates the resource point. At first it belongs to the country that owns the city next to it.</summary>
    public override void Begin()
    {
        var place = Place;
        var land = Realm.Land;
        var fitting = Realm.Tables.Get<ResourceForceTable>().filter(row => row.Type == place.Type);
        if (fitting.Count == 0 || land.Road((uint)place.Path) is not { } road)
            return;
        var (near, far) = place.Percent < 0.5f ? (road.StartPoint, road.EndPoint) : (road.EndPoint, road.StartPoint);
        kind = fitting[place.ID % fitting.Count].ID;
        holder = (At(near) ?? At(far))?.Force ?? 0;
        quarry = new Quarry((uint)Kind.Amount);

        CityInfoAck? At(int point) => land.Cities.FirstOrDefault(city => land.WayPoint(city.CityId) == point);
    }

    public ForceResourceInfo Show() => new()
    {
        Uid = Uid,
        Id = (uint)kind,
        Type = (Shareproto.ResourceType)Kind.Type,
        LeftResourceNum = quarry.Left,
        LeftRecoverTime = Realm.Left(recovery),
        Force = holder,
    };

    /// <summary>
    /// Returns details about the viewer's own teams, and a summary of each side: the number of troops and soldiers, and the first troop. <see
    /// cref="ShowTroops"/> returns all troops.
    /// </summary>
    public ForceResourceDetailInfoAck ShowDetails(Player viewer)
    {
        quarry.Count(Realm.Now);
        return new ForceResourceDetailInfoAck
        {
            Uid = Uid,
            ResourceNum = quarry.Left,
            DetailInfo =
            {
                quarry.Gatherers.Where(gatherer => gatherer.Troop.Ruler == viewer).Select(gatherer => gatherer.Show()),

                // Leave NumSoldier at 0. It is the number of soldiers who gather resources, but these teams are still fighting for the resource
                // point.
                attackers.Where(troop => troop.Ruler == viewer).Select(troop => new ResourceDetailInfo { TeamPosOrClusterId = (ulong)troop.Team }),
            },
            DefencerInfo = ShowSide([.. Defenders]),
            AttackerInfo = ShowSide(attackers),
        };
    }

    public IEnumerable<ForceResourceTroopInfo> ShowTroops(bool ofDefenders) => (ofDefenders ? Defenders : attackers).Select(Show);

    public void Arrive(Troop troop)
    {
        if (IsExhausted)
        {
            troop.SendHome();
            return;
        }

        attackers.Add(troop);
        Settle();
    }

    public void Leave(Troop troop)
    {
        attackers.Remove(troop);
        troop.Ruler.Get<Hauls>().Load(troop.Team, Kind.Type, quarry.Remove(troop, Realm.Now), isOfCountry: true);
        if (!IsExhausted)
            Settle();
    }

    public override void Advance()
    {
        if (IsExhausted)
        {
            recovery = 0;
            quarry = new Quarry((uint)Kind.Amount);
            Announce(Show());
            return;
        }

        quarry.DismissFull(Realm.Now);
        if (!IsExhausted && quarry.Left == 0)
            Exhaust();
        else if (nextFight != 0 && Realm.Left(nextFight) == 0)
            Fight();
    }

    private static ForceResourceForceInfo? ShowSide(List<Troop> troops) => troops.Count == 0
        ? null
        : new() { TroopNumber = (uint)troops.Count, TroopSoldier = (uint)troops.Sum(troop => troop.Soldiers), Info = Show(troops[0]) };

    private static ForceResourceTroopInfo Show(Troop troop) => new()
    {
        Force = troop.Force,
        Team = new ForceResourceTroopTeamInfo
        {
            UserId = troop.Ruler.Id,
            UserName = troop.Ruler.Name,
            HeroId = { troop.Places.Select(hero => (ulong)(hero?.Id ?? 0)) },
            HeroLevel = { troop.Places.Select(hero => hero?.Level ?? 0) },
            CurrentSoldiers = { troop.Info.CurrentSoldiers },
            TotalSoldiers = { troop.Info.TotalSoldiers },
            Fightpoint = troop.Power,
        },
    };

    /// <summary>Updates the resource point after a troop has arrived or left.</summary>
    private void Settle()
    {
        if (quarry.Left == 0)
        {
            Exhaust();
            return;
        }

        // If nobody defends the point, the country of the first attacker gets it.
        if (quarry.Gatherers.Count == 0 && attackers is [var first, ..] && first.Force != holder)
        {
            holder = first.Force;
            Announce(new ForceResourceInfo { Uid = Uid, Force = holder, Change = OnlyHolder });
        }

        foreach (var troop in attackers.FindAll(troop => troop.Force == holder))
        {
            attackers.Remove(troop);
            SetToWork(troop);
        }

        if (attackers.Count == 0)
            nextFight = 0;
        else if (nextFight == 0)
            nextFight = Realm.Now + SecondsOfFight;
        Announce(Show());
    }

    private void SetToWork(Troop troop, uint load = 0) => quarry.Put(new Gatherer(troop, Kind.Type, Kind.CollectionEff, Kind.PerTime, load), Realm.Now);

    private void Exhaust()
    {
        recovery = Realm.Now + (uint)Math.Max(1, Kind.RecoverTime);
        holder = 0;
        nextFight = 0;
        foreach (var troop in Defenders.Concat(attackers).ToList())
            troop.SendHome();
        Announce(Show());
    }

    /// <summary>
    /// Decides the fight between the first attacker and the first troop that gathers resources here. The loser goes home without its load. If the
    /// gathering troop wins, it keeps only what its surviving soldiers carry.
    /// </summary>
    private void Fight()
    {
        var attacker = attackers[0];
        var defender = quarry.Gatherers[0].Troop;
        var load = quarry.Gatherers[0].Load;
        var ofAttacker = attacker.Soldiers;
        var ofDefender = defender.Soldiers;
        var clash = Clash.Fight(attacker, defender);
        var (winner, loser) = clash.AttackerWins ? (attacker, defender) : (defender, attacker);
        var kept = clash.AttackerWins ? 0 : (uint)(load * clash.WinnerKeeps);
        var report = new NotifyForceResourceBattle
        {
            ResourceId = (uint)Uid,
            WinnerId = winner.Ruler.Id,
            WinnerTeamId = (uint)winner.Team,
            WinnerForce = winner.Force,
            WinnerSoldiersBefore = clash.AttackerWins ? ofAttacker : ofDefender,
            WinnerSoldiersAfter = winner.Soldiers,
            WinnerResourcesBefore = clash.AttackerWins ? 0 : load,
            WinnerResourcesAfter = kept,
            LoserId = loser.Ruler.Id,
            LoserTeamId = (uint)loser.Team,
            LoserForce = loser.Force,
            LoserResourcesBefore = clash.AttackerWins ? load : 0,
        };
        foreach (var listener in Realm.Rulers.Present.Where(ruler => ruler == attacker.Ruler || ruler.Record.Force == holder))
            listener.Push(MessageId.NotifyForceResourceBattle, report);
        WriteReport(attacker, defender, clash.AttackerWins, ofAttacker);
        WriteReport(defender, attacker, !clash.AttackerWins, ofDefender);
        SetToWork(defender, kept);
        nextFight = 0;
        loser.SendHome();
    }

    private void WriteReport(Troop troop, Troop enemy, bool hasWon, uint soldiersBefore)
    {
        var city = Realm.Land.CityBefore((uint)Place.Path, troop.Ruler.Record.CampCityId);
        troop.WriteReport(MailType.BattleForceResourceMail, city, enemy, hasWon, soldiersBefore);
    }

    private void Announce(ForceResourceInfo change)
    {
        Realm.PushToAll(MessageId.ReqForceResourceInfo, new ForceResourceInfoAck { ForceResources = { change } });
        if (change.Change == OnlyHolder)
            return;
        foreach (var ruler in Realm.Rulers.Present)
            ruler.Push(MessageId.ReqForceResourceDetailInfo, new ForceResourceDetailInfosAck { Info = { ShowDetails(ruler) } });
    }
}
