using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.World;
using Shareproto;

namespace Hufu.LocalServer.Arena;

/// <summary>A player or robot who takes part in the arena, identified by user id.</summary>
internal readonly record struct Rival(Realm Realm, uint Id)
{
    public Player? Ruler => Realm.Rulers.Find(Id);

    public uint Rank => Realm.Get<Ladder>().RankOf(this);

    public static Rival Of(Player player) => new(player.Realm, player.Id);

    public static int PowerOf(Realm realm, TroopInfo troop) => HeroWorth.PowerOf(realm, troop.General.Where(hero => hero.Heroid != 0));

    /// <summary>
    /// Returns the rival's rank and defence team. For a player who has set no defence team, a team that fits their rank is generated.
    /// </summary>
    public RankInfo Show()
    {
        if (Ruler is not { } ruler)
        {
            var home = Id - Ladder.Robots;
            var team = RobotTeams.Muster(Realm, Id, home);
            team.Username = RobotTeams.Name(Realm, Id);
            return new RankInfo { Userid = Id, Rank = Rank, Level = team.General[0].Level, Troop = team };
        }

        var troop = ArenaTeams.Show(ruler, ArenaTeams.Defence);
        if (troop.General.All(hero => hero.Heroid == 0))
        {
            troop.General.Clear();
            troop.General.Add(RobotTeams.Muster(Realm, Id, Rank == 0 ? Ladder.LastRank : Rank, HeroAnswers.LevelAllowedBy(ruler)).General);
        }

        return new RankInfo { Userid = Id, Rank = Rank, Level = ruler.Peek<RulerRecord>().Data.Level, Troop = troop };
    }
}
