namespace Hufu.LocalServer.World;

/// <summary>Stores the last id that <see cref="Realm.NextId"/> has returned, so that no id is used twice.</summary>
internal sealed class IdSource : RealmPart
{
    public ulong Last { get; set; } = 1_000_000;
}
