namespace Hufu.LocalServer.World;

/// <summary>
/// The realm's current season. Each season can have its own game tables. In a new season, each player starts the guide (the tutorial) again.
/// </summary>
internal sealed class Season : RealmPart
{
    public uint Number { get; set; }

    public override void Begin() => Number = 1;
}
