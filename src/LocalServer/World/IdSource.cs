namespace Hufu.LocalServer.World;

/// <summary>The last id that was assigned to anything in the realm.</summary>
internal sealed class IdSource : RealmPart
{
    public ulong Last { get; set; } = 1_000_000;
}
