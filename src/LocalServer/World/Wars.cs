using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>The wars about cities. Their times are moments here, seconds on the wire.</summary>
internal sealed class Wars : RealmPart
{
    public List<WorldWarInfo> All { get; } = [];
}
