using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;

namespace Hufu.LocalServer.Heroes;

/// <summary>Starts a feast for the sample player.</summary>
internal static class SampleBanquets
{
    /// <summary>Id of the feast that the sample player gets. Other players get this feast when they reach a certain rank.</summary>
    private const int VictoryFeast = 3;

    [Hears]
    private static void Invite(Player player, SampleRuler sample) => BanquetAnswers.Open(player, VictoryFeast);
}
