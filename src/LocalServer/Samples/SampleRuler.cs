using Hufu.LocalServer.Account;

namespace Hufu.LocalServer.Samples;

/// <summary>
/// Event that sets up the sample player, an advanced player for tests and screenshots. Many features of the game have a handler for this event, which
/// adds the feature's data.
/// </summary>
internal readonly record struct SampleRuler
{
    public const uint Force = 5;
    public const uint Capital = 5;

    /// <summary>Order of the handlers that add heroes and items. They run early, because other handlers need the heroes and items.</summary>
    public const int Early = -10;

    /// <summary><see cref="HearsAttribute.Order"/> of the handlers that run last when the sample player is set up.</summary>
    public const int Late = 10;

    private const uint TutorialDone = 1000;

    [Hears(Order = int.MinValue)]
    private static void SetRecord(Player player, SampleRuler sample)
    {
        Naming.Bestow(player, player.Realm.Say("Zhaolin", "赵麟"));
        Settling.Join(player, Force, Capital);
        var record = player.Record;
        record.Level = 42;
        record.Exp = 21_500;
        record.VipLevel = 3;
        record.Icon = 1;
        record.Rank = 7;
        record.Title = 13;
        record.NewGuide = TutorialDone;
        record.Coin = 1_284_000;
        record.Gold = 3_260;
        record.Bindgold = 540;
        record.Stamina = 386_000;
        record.Wood = 214_000;
        record.Stone = 158_000;
        record.Iron = 96_500;
        record.Contribution = 38_400;
        record.ContributionTotal = 92_300;
        record.Reputation = 9_750;
        record.Exploit = 6_420;
        uint[] soldiers = [12_000, 4_200, 3_100, 0, 8_600, 5_400];
        for (var i = 0; i < soldiers.Length; i++)
            record.Soldiers[i] = soldiers[i];
    }
}
