namespace Hufu.LocalServer.World;

/// <summary>
/// The realm's current season. Each season can have its own game tables. When a new season begins, the rulers start the guide again.
/// </summary>
internal sealed class Season : RealmPart
{
    public uint Number { get; set; }

    public override void Begin() => Number = 1;
}
