using Shareproto;

namespace Hufu.LocalServer.Heroes;

/// <summary>A ruler's feasts that guests still sit at. Their time is a moment here, seconds on the wire.</summary>
internal sealed class Banquets : RulerPart
{
    public List<BanquetHeros> All { get; } = [];
}
