namespace Hufu.LocalServer.Teams;

/// <summary>
/// The result of a fight, calculated only from the strengths of both sides and a little luck. The stronger side usually wins. The closer the fight,
/// the more soldiers the winner loses.
/// </summary>
/// <param name="WinnerKeeps">The share of the winner's soldiers who survive.</param>
internal readonly record struct Clash(bool AttackerWins, double WinnerKeeps)
{
    /// <summary>The share of the loser's soldiers who survive.</summary>
    public const double LoserKeeps = 0.2;

    private const double Luck = 0.15;
    private const double MostLostByWinner = 0.5;

    public double AttackerKeeps => AttackerWins ? WinnerKeeps : LoserKeeps;

    public double DefenderKeeps => AttackerWins ? LoserKeeps : WinnerKeeps;

    public static Clash Between(Random chance, double attacker, double defender)
    {
        attacker *= 1 + Luck * (2 * chance.NextDouble() - 1);
        var closeness = Math.Min(attacker, defender) / Math.Max(1, Math.Max(attacker, defender));
        return new Clash(attacker > defender, 1 - MostLostByWinner * closeness * closeness);
    }

    /// <summary>Lets two troops fight, and updates the soldiers of both.</summary>
    public static Clash Fight(Troop attacker, Troop defender)
    {
        var clash = Between(attacker.Ruler.Realm.Chance, attacker.Strength, defender.Strength);
        attacker.Keep(clash.AttackerKeeps);
        defender.Keep(clash.DefenderKeeps);
        return clash;
    }
}
