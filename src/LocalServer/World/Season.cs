namespace Hufu.LocalServer.World;

/// <summary>Which season the realm plays. Its design data and the beginning of the guide depend on it.</summary>
internal sealed class Season : RealmPart
{
    public uint Number { get; set; }

    public override void Begin() => Number = 1;
}
