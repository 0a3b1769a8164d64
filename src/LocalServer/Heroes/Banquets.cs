using Shareproto;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// A ruler's feasts. In this list, LeftTime holds the time at which a feast ends. In messages to the client, it holds the seconds until then.
/// </summary>
internal sealed class Banquets : RulerPart
{
    public List<BanquetHeros> All { get; } = [];
}
