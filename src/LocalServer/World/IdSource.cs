namespace Hufu.LocalServer.World;

/// <summary>The last id that was given to anything in the realm.</summary>
internal sealed class IdSource : RealmPart
{
    public ulong Last { get; set; } = 1_000_000;
}
