namespace Hufu.LocalServer.World;

/// <summary>Number of the season that the realm is in. It affects the design tables and the start of the guide.</summary>
internal sealed class Season : RealmPart
{
    public uint Number { get; set; }

    public override void Begin() => Number = 1;
}
