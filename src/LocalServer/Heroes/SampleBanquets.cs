using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;

namespace Hufu.LocalServer.Heroes;

/// <summary>The sample ruler's guests.</summary>
internal static class SampleBanquets
{
    /// <summary>The feast that comes with his rank.</summary>
    private const int VictoryFeast = 3;

    [Hears]
    private static void Invite(Player player, SampleRuler sample) => BanquetAnswers.Open(player, VictoryFeast);
}
