using Hufu.LocalServer.Account;

namespace Hufu.LocalServer.Ground;

/// <summary>Gives a ruler whom nobody plays a <see cref="ComputerTurn"/> every few minutes.</summary>
internal sealed class ComputerRuler : RulerPart
{
    private const int ShortestPause = 120;
    private const int LongestPause = 360;

    private uint nextTurn;

    public override uint Due => nextTurn;

    public void Start() => nextTurn = Realm.Again((uint)Realm.Chance.Next(ShortestPause, LongestPause));

    /// <summary>He is led by the computer, who does nothing but keep his place.</summary>
    public void Rest() => nextTurn = uint.MaxValue;

    public override void Advance()
    {
        Start();
        // No subject always has the first pick of his teams and stores.
        var plans = Listeners<Player, ComputerTurn>.All.ToArray();
        Realm.Chance.Shuffle(plans);
        foreach (var plan in plans)
            Realm.Afterwards(() => plan(Player, default));
    }
}
