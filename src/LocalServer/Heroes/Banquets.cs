using Shareproto;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// A player's feasts. Here, the field <c>LeftTime</c> holds the time at which a feast ends. In messages to the client, the same field holds the
/// remaining seconds.
/// </summary>
internal sealed class Banquets : RulerPart
{
    public List<BanquetHeros> All { get; } = [];
}
