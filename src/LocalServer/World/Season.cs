namespace Hufu.LocalServer.World;

/// <summary>The current season of the game. In a new season, all players start the tutorial again.</summary>
internal sealed class Season : RealmPart
{
    public uint Number { get; set; }

    public override void Begin() => Number = 1;
}
