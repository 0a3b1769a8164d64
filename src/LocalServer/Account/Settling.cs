using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.World;
using Hufu.Tables;

namespace Hufu.LocalServer.Account;

/// <summary>
/// Gives new players a name, a country, a home city and their first heroes. In the tutorial, players choose these themselves. Otherwise, the server
/// chooses.
/// </summary>
internal static class Settling
{
    /// <summary>Icon id of the first of the two portraits that players can choose.</summary>
    private const uint Lord = 1;

    private const string City = "TutorialBornCity";
    private const string Hero = "TutorialFirstHero";

    private static readonly string[] names = ["TutorialCreatePlayer", "TutorialCreatePlayer2", "TutorialName"];

    /// <summary>
    /// Gives a player a name, a country and heroes if they don't have them yet. Leaves out what the player will still choose in the tutorial.
    /// </summary>
    /// <param name="isGuided">False for computer players, who don't play the tutorial.</param>
    public static void Settle(Player player, bool isGuided = true)
    {
        if (player.Name.Length == 0 && !IsLeft(names))
        {
            Naming.Bestow(player, Naming.Invent(player.Realm));
            player.Record.Icon = Lord;
        }

        if (player.Record.Force == 0 && !IsLeft(City))
            MoveIn(player, MapAnswers.WeakestForce(player).Force);
        if (player.Heroes.Count == 0 && player.Record.Force != 0 && !IsLeft(Hero))
            Recruiting.GiveFirstHeroes(player);

        // Returns whether the player still has to do one of these tutorial lessons. In these lessons, players choose their name, country and first
        // hero themselves.
        bool IsLeft(params string[] lessons) => isGuided && lessons.Any(lesson => GuideRows.IsAhead(player, lesson));
    }

    /// <summary>Gives a new player a country and a home city.</summary>
    public static void Join(Player player, uint force, uint home)
    {
        player.Record.Force = force;
        player.Record.CampCityId = home;
        player.Record.CityId = (int)home;
        var followers = player.Realm.Get<RulerRoll>().Followers;
        followers[force] = followers.GetValueOrDefault(force) + 1;
    }

    /// <summary>
    /// Adds the player to the country whose capital they chose in the tutorial. They get extra gold if this country has the fewest players. A player
    /// who skips the choice joins the country with the fewest players, but gets no extra gold.
    /// </summary>
    [Hears]
    private static void TakeCity(Player player, GuideRowDone done)
    {
        if (!done.Is(City) || player.Record.Force != 0)
            return;
        var weakest = MapAnswers.WeakestForce(player);
        var place = player.Record.CityId;
        var force = done.IsSkipped ? weakest.Force : (uint?)Forces.ToChoose(player.Realm).FirstOrDefault(force => force.Capital == done.Choice)?.ID;
        MoveIn(player, force ?? throw new Net.Refusal(ErrorCode.NoThisForce));
        if (done.IsSkipped)
            return;
        player.Record.CityId = place;
        if (force == weakest.Force)
            player.Record.Gold += weakest.Award;
    }

    [Hears]
    private static void TakeHero(Player player, GuideRowDone done)
    {
        if (done.Is(Hero) && player.Heroes.Count == 0)
            Recruiting.GiveFirstHero(player, (int)done.Choice);
    }

    /// <summary>
    /// Moves players to their home city if they have missed the ride there. Normally, players ride there during the tutorial. Players who skip
    /// lessons or restart the game may miss this ride.
    /// </summary>
    [Hears]
    private static void BringHome(Player player, GuideRowAhead ahead)
    {
        if (ahead.IsResumed && player.Record is { Force: not 0, CityId: 0 })
            player.Record.CityId = (int)player.Record.CampCityId;
    }

    private static void MoveIn(Player player, uint force)
    {
        var row = ForceForceTableCustom.findById(player.Realm.Tables.Get<ForceForceTable>(), (int)force)!;
        Join(player, force, (uint)row.Capital);
        player.Record.Coin = 20_000;
        player.Record.Gold = 300;
        player.Record.Stamina = 10_000;
        player.Record.Wood = 5_000;
        player.Record.Stone = 3_000;
        player.Record.Iron = 2_000;
        player.Record.Soldiers[0] = 500;
        player.Report(new MovedIn());
    }
}
