using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.World;
using Hufu.Tables;

namespace Hufu.LocalServer.Account;

/// <summary>
/// Gives a new ruler a name, a lord and a home. What the tutorial lets him choose is left to him: a row whose page is
/// called after the born city or the first hero hands its choice over when it is reported done.
/// </summary>
internal static class Settling
{
    private const string CityPage = "BornCity";
    private const string HeroPage = "FirstHero";
    private const string NamePage = "CreatePlayer";

    /// <param name="player">The new ruler.</param>
    /// <param name="isTutorialOver">Leaves nothing to the tutorial.</param>
    public static void Settle(Player player, bool isTutorialOver = false)
    {
        if (player.Name.Length == 0 && !IsLeftTo(NamePage))
            Naming.Bestow(player, Naming.Invent(player.Realm));
        if (player.Record.Force == 0 && !IsLeftTo(CityPage))
            MoveIn(player, MapAnswers.WeakestForce(player).Force);
        if (player.Heroes.Count == 0 && player.Record.Force != 0 && !IsLeftTo(HeroPage))
            Recruiting.GiveFirstHeroes(player);

        bool IsLeftTo(string page) =>
            !isTutorialOver && player.Realm.Tables.Get<TutorialClientTable>().some(step => step.TutorialPage.Contains(page, StringComparison.Ordinal));
    }

    /// <summary>Takes the choice that the ruler made in a step of the tutorial.</summary>
    public static void Choose(Player player, TutorialClientData step, uint choice)
    {
        if (player.Record.Force == 0 && step.TutorialPage.Contains(CityPage, StringComparison.Ordinal))
        {
            var force = Forces.ToChoose(player.Realm).FirstOrDefault(force => force.Capital == choice || force.ID == choice);
            Net.Refusal.Unless(force != null, ErrorCode.NoThisForce);
            MoveIn(player, (uint)force!.ID);
        }
        else if (player.Heroes.Count == 0 && step.TutorialPage.Contains(HeroPage, StringComparison.Ordinal))
        {
            Recruiting.GiveFirstHero(player, (int)choice);
        }
    }

    /// <summary>Makes a ruler without a lord the follower of one.</summary>
    public static void Join(Player player, uint force, uint home)
    {
        (player.Record.Force, player.Record.CampCityId, player.Record.CityId) = (force, home, (int)home);
        var followers = player.Realm.Get<RulerRoll>().Followers;
        followers[force] = followers.GetValueOrDefault(force) + 1;
    }

    private static void MoveIn(Player player, uint force)
    {
        var row = ForceForceTableCustom.findById(player.Realm.Tables.Get<ForceForceTable>(), (int)force)!;
        Join(player, force, (uint)row.Capital);
        (player.Record.Coin, player.Record.Gold, player.Record.Stamina) = (20_000, 300, 10_000);
        (player.Record.Wood, player.Record.Stone, player.Record.Iron) = (5_000, 3_000, 2_000);
        player.Record.Soldiers[0] = 500;
        player.Report(new MovedIn());
    }
}
