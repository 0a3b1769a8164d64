using Shareproto;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// A ruler's feasts. The field <c>LeftTime</c> of a stored feast holds the time at which the feast ends. Only messages to the client contain the
/// remaining seconds instead.
/// </summary>
internal sealed class Banquets : RulerPart
{
    public List<BanquetHeros> All { get; } = [];
}
