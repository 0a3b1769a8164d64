using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Teams;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>
/// Bands of outlaws beside the roads near a player's camp. The player's teams can fight them. When a player beats a band of the highest level that is
/// open to them, the next level opens.
/// </summary>
internal sealed class Outlaws : RulerPart
{
    /// <summary>Id of the item that a player uses up for each attack on a band of outlaws.</summary>
    public const uint Warrant = 5552;
    public const uint FightSeconds = 10;

    private const RunTargetType Kind = RunTargetType.RunToResourcesSoldier;
    private const uint LevelKey = USER_ATTR.SVR_FOREVER_RESOURCES_SOLDIER_LEVEL;

    /// <summary>
    /// Time limit in seconds for a battle that the player commands themselves. If the client hasn't reported the result by then, the servers decide
    /// the fight.
    /// </summary>
    private const uint LedFightSeconds = 900;
    private const uint WarrantsPerDay = 10;
    private const int Types = 4;
    private const int MostBands = 8;
    private const uint FromRulerLevel = 5;
    private const uint SecondsBetweenFinds = 3600;

    /// <summary>
    /// Enemies with ids up to this number have no personal name, only a description such as "Bandit Chief". If one of them is chosen as the leader of
    /// a new band, the usual leader for the band's type takes their place. The usual leaders are listed in <see cref="leaders"/>.
    /// </summary>
    private const uint LastNameless = 6;

    /// <summary>The usual leader for each type of band, as an enemy id. Some bands are led by an enemy with a personal name instead.</summary>
    private static readonly uint[] leaders = [1, 3, 2, 4];

    private readonly Dictionary<ulong, ResourcesSoldier> bands = [];

    /// <summary>
    /// Time at which the fight against a band is decided automatically. If the player commands the battle, they must finish it before this time. The
    /// key is the band's id. Only bands that are in a fight have an entry.
    /// </summary>
    private readonly Dictionary<ulong, uint> fights = [];

    /// <summary>Teams that are waiting to fight, in order of arrival.</summary>
    private readonly List<int> queue = [];
    private uint nextFind;
    private uint nextWarrants;

    public override uint Due => Earliest(fights.Values.Concat(Idle.Select(band => band.Enemyovertime)));

    public IEnumerable<RoadSpot> Spots => bands.Values.Select(band => new RoadSpot(band.Enemypath, band.Enemypercent));

    /// <summary>The bands that aren't in a fight. Only these disappear when their time is up.</summary>
    private IEnumerable<ResourcesSoldier> Idle => bands.Values.Where(band => !fights.ContainsKey(band.Enemyid));

    private uint BattleLevel => Player.ReadAttribute(LevelKey);

    private uint TopLevel => (uint)Realm.Tables.Get<ResourcesSoldierEnemyTable>().filter(_ => true).Max(row => row.Level);

    public override void Advance()
    {
        foreach (var id in fights.Where(fight => Realm.Left(fight.Value) == 0).Select(fight => fight.Key).ToArray())
            Fight(bands[id]);
        foreach (var band in Idle.Where(band => Realm.Left(band.Enemyovertime) == 0).ToArray())
            Remove(band);
    }

    /// <summary>
    /// Returns all bands of outlaws. If there are fewer than four, first adds the missing ones, but at most once an hour. The new bands have levels
    /// close to the highest level that the player can fight. Players below level <see cref="FromRulerLevel"/> get no new bands.
    /// </summary>
    [Answers(MessageId.CSGetResourcesSoldier)]
    private static GetResourcesSoldiers List(Player player)
    {
        var own = player.Get<Outlaws>();
        var realm = player.Realm;
        if (player.Record is { Level: >= FromRulerLevel, CampCityId: > 0 } && realm.Left(own.nextFind) == 0)
        {
            own.nextFind = realm.Now + SecondsBetweenFinds;
            for (var type = own.bands.Count; type < Types; type++)
                own.Raise((uint)type, (uint)Math.Clamp(own.BattleLevel + (type + 1) / 2 - 1, 1, own.TopLevel));
            own.HandOutWarrants();
        }

        return new GetResourcesSoldiers { Soldier = { own.bands.Values } };
    }

    /// <summary>Returns a band of the requested type and level, and creates one if there is none.</summary>
    [Answers(MessageId.CSCreateResourcesSoldier)]
    private static GetResourcesSoldiers Search(Player player, CSCreateResourcesSoldier wanted)
    {
        var own = player.Get<Outlaws>();
        Refusal.Unless(wanted.EnemyType < Types && wanted.EnemyLevel > 0, ErrorCode.ResourcesSoldierNotFound);
        Refusal.Unless(wanted.EnemyLevel <= own.BattleLevel, ErrorCode.ResourcesSoldierLevelNotEnough);
        var band = own.bands.Values.FirstOrDefault(band => (band.Enemytype, band.Enemylevel) == (wanted.EnemyType, wanted.EnemyLevel));
        if (band == null)
        {
            if (own.bands.Count >= MostBands)
                own.Remove(own.bands.Values.Where(old => player.Get<Marches>().BoundFor(Kind, old.Enemyid).Length == 0).MinBy(old => old.Enemyovertime)!);
            band = own.Raise(wanted.EnemyType, wanted.EnemyLevel);
            own.Tell(band);
        }

        own.HandOutWarrants();
        return new GetResourcesSoldiers { Soldier = { band } };
    }

    [Hears]
    private static void Lead(Player player, TeamOrder order)
    {
        if (order.Kind != Kind)
            return;
        var band = player.Get<Outlaws>().bands.GetValueOrDefault(order.Target) ?? throw new Refusal(ErrorCode.ResourcesSoldierNotFound);
        Refusal.Unless(band.Enemylevel <= player.ReadAttribute(LevelKey), ErrorCode.ResourcesSoldierLevelNotEnough);
        Bag.Take(player, Bag.Stack(player, Warrant) ?? throw new Refusal(ErrorCode.ItemNotEnough), 1);
        order.LeadTo(band.Enemypath, band.Enemypercent);
    }

    [Hears]
    private static void Engage(Player player, TeamArrived news)
    {
        var own = player.Get<Outlaws>();
        if (news.Kind != Kind || !own.bands.ContainsKey(news.Target))
            return;
        own.queue.Remove(news.Team);
        own.queue.Add(news.Team);
        own.fights.TryAdd(news.Target, player.Realm.Now + FightSeconds);
    }

    /// <summary>
    /// Lets the player command a battle against outlaws. The team that has waited longest beside the outlaws fights. If the battle takes longer than
    /// <see cref="LedFightSeconds"/>, the servers decide the result.
    /// </summary>
    [Hears]
    private static void TakeCommand(Player player, BattleStarting news)
    {
        if (news.Battle.Source != BattleSource.ResourceMonster)
            return;
        var own = player.Get<Outlaws>();
        var troop = own.Next(news.Battle.Subject) ?? throw new Refusal(ErrorCode.BattleNotFound);
        news.Battle.Heroes.Clear();
        news.Battle.Heroes.AddRange(troop.Members);
        own.fights[news.Battle.Subject] = player.Realm.Now + LedFightSeconds;
    }

    [Hears]
    private static void TakeReport(Player player, BattleEnded news)
    {
        var own = player.Get<Outlaws>();
        if (news.Battle.Source != BattleSource.ResourceMonster || !own.bands.TryGetValue(news.Battle.Subject, out var band))
            return;

        // The team that fought the battle, or null if the team has already left. The team can leave before the client's report arrives if the player
        // takes too long. In this case, the servers decide the battle and send a beaten team home.
        var troop = own.Next(band.Enemyid);
        var told = news.Report.Team ?? new TeamInfo();
        foreach (var (hero, left) in told.HeroId.Zip(told.CurrentSoldiers))
        {
            // The client's report leaves out empty slots of the team. A hero can therefore have another index in the report than in the team, so find
            // the hero by id.
            if (troop?.Info is { } info && info.HeroId.IndexOf(hero) is >= 0 and var place)
                info.CurrentSoldiers[place] = Math.Min(info.CurrentSoldiers[place], left);
        }

        if (news.IsWin)
            news.Award.Items.Add(own.Win(band, troop).Items);
        else if (troop != null)
            own.Lose(band, troop.Value);
    }

    /// <summary>Refills the player's warrants, at most once a day. Each attack on a band of outlaws costs one warrant.</summary>
    private void HandOutWarrants()
    {
        var held = Bag.Stack(Player, Warrant)?.Num ?? 0;
        if (Realm.Left(nextWarrants) > 0 || held >= WarrantsPerDay)
            return;
        nextWarrants = Realm.Now + (uint)TimeSpan.FromDays(1).TotalSeconds;
        Bag.Put(Player, Warrant, WarrantsPerDay - held);
    }

    private ResourcesSoldier Raise(uint type, uint level)
    {
        var troops = Realm.Tables.Get<ResourcesSoldierEnemyTable>().find(row => row.Level >= level)!;
        var spot = Wayside.FreeSpot(Player);
        var id = Realm.NextId();
        var battle = Player.Get<Battles>().Open(BattleSource.ResourceMonster, id, troops.TeamID[Realm.Chance.Next(troops.TeamID.Length)]);
        battle.Enemies.ForEach(enemy => enemy.Level = level);
        if (battle.Enemies[0].Id <= LastNameless)
            Lead(battle.Enemies, leaders[type]);
        return bands[id] = new ResourcesSoldier
        {
            Enemyid = id,
            Enemytype = type,
            Enemylevel = level,
            Enemyawardid = (uint)Realm.Tables.Get<ResourcesSoldierAwardTable>().find(row => row.Level == level)!.AwardID[type],
            Enemyovertime = Realm.Now + (uint)troops.Survive,
            Enemybattleid = battle.Id,
            Enemypath = spot.Road,
            Enemypercent = spot.Share,
        };
    }

    /// <summary>Replaces the leader of a band with another enemy. If this enemy is already in the band, the two swap places.</summary>
    /// <param name="face">Enemy id of the new leader.</param>
    private static void Lead(List<BattleEnemy> enemies, uint face)
    {
        if (enemies.Find(enemy => enemy.Id == face) is { } twin)
            twin.Id = enemies[0].Id;
        enemies[0].Id = face;
    }

    private Troop? Next(ulong band) =>
        queue.Intersect(Player.Get<Marches>().StandingAt(Kind, band)).Select(team => (Troop?)new Troop(Player, team)).FirstOrDefault();

    private void Fight(ResourcesSoldier band)
    {
        fights.Remove(band.Enemyid);
        if (Next(band.Enemyid) is not { } troop)
            return;
        var enemies = Player.Get<Battles>().Find(band.Enemybattleid)!.Enemies;
        var clash = Clash.Between(Realm.Chance, troop.Strength, enemies.Sum(enemy => HeroWorth.Of(Realm, enemy).Power * (1 - enemy.SoldierHp)));
        troop.Keep(clash.AttackerKeeps);
        enemies.ForEach(enemy => enemy.SoldierHp = 1 - (1 - enemy.SoldierHp) * (float)clash.DefenderKeeps);
        Player.Push(MessageId.ReqBattleEnd, new BattleEndAck { BattleId = band.Enemybattleid, Victory = clash.AttackerWins });
        if (clash.AttackerWins)
            Player.Give(Win(band, troop), troop.Members);
        else
            Lose(band, troop);
    }

    private void Lose(ResourcesSoldier band, Troop troop)
    {
        band.Enemyfighttimes++;
        Tell(band);
        troop.SendHome();
        fights[band.Enemyid] = Realm.Now + FightSeconds;
    }

    private Award Win(ResourcesSoldier band, Troop? winner)
    {
        if (band.Enemylevel == BattleLevel && BattleLevel < TopLevel)
            Player.SetAttribute(LevelKey, BattleLevel + 1);
        Player.Did(GoalType.RESOURCE_SOILDER);
        Player.Did(GoalType.RESOURCE_SOILDER_PROVISION + (int)band.Enemytype);
        Remove(band, winner);
        return Treasury.Reckon(Player, (int)band.Enemyawardid);
    }

    private void Tell(ResourcesSoldier band) => Player.Push(MessageId.SCUpdateResourcesSolider, new UpResourcesSoldiers { Upsoldier = { band.Clone() } });

    /// <summary>Removes a band and sends the teams home. The player gets back the warrants of those that haven't fought.</summary>
    private void Remove(ResourcesSoldier band, Troop? winner = null)
    {
        Bag.Put(Player, Warrant, (uint)Player.Get<Marches>().BoundFor(Kind, band.Enemyid).Count(team => team != winner?.Team));
        bands.Remove(band.Enemyid);
        fights.Remove(band.Enemyid);
        Player.Get<Battles>().Close(BattleSource.ResourceMonster, band.Enemyid);
        Player.Get<Marches>().SendHome(Kind, band.Enemyid);
        Player.Push(MessageId.SCUpdateResourcesSolider, new UpResourcesSoldiers { Delsoldier = { band } });
    }
}
