using Shareproto;

namespace Hufu.LocalServer.Heroes;

/// <summary>A ruler's feasts that still have guests. LeftTime holds the end time here, but the remaining seconds in messages.</summary>
internal sealed class Banquets : RulerPart
{
    public List<BanquetHeros> All { get; } = [];
}
