using Hufu.LocalServer.Account;

namespace Hufu.LocalServer.Ground;

/// <summary>Gives a computer player a <see cref="ComputerTurn"/> every few minutes.</summary>
internal sealed class ComputerRuler : RulerPart
{
    private const int ShortestPause = 120;
    private const int LongestPause = 360;

    private uint nextTurn;

    public override uint Due => nextTurn;

    public bool TakesTurns => nextTurn is > 0 and < uint.MaxValue;

    public void Start() => nextTurn = Realm.Again((uint)Realm.Chance.Next(ShortestPause, LongestPause));

    /// <summary>Makes this player a computer player who never gets a turn.</summary>
    public void Rest() => nextTurn = uint.MaxValue;

    public override void Advance()
    {
        Start();
        // Each plan does one thing for the computer player, for example sends a team to gather resources. The order is random, so that no plan is
        // always the first to use the computer player's teams and resources.
        var plans = Listeners<Player, ComputerTurn>.All.ToArray();
        Realm.Chance.Shuffle(plans);
        foreach (var plan in plans)
            Realm.Afterwards(() => plan(Player, default));
    }
}
