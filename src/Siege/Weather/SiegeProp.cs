namespace Hufu.SiegeField;

/// <summary>Adds a 3D model or an effect to the field of a siege. Used in the files that describe the scenes.</summary>
public sealed class SiegeProp : Component
{
    /// <summary>Name of the 3D model or effect, without the folder.</summary>
    public string Shows { get; set; } = "";

    public Vector3 Place { get; set; }

    protected override void OnWake()
    {
        Node.LocalPosition = Place;
        Templates.Mark(Shows, Node).Active = true;
    }
}
