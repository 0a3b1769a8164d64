namespace Hufu.SiegeField;

/// <summary>A model or an effect that a scene places on its field.</summary>
public sealed class SiegeProp : Component
{
    /// <summary>Name of the model or effect in the folder of sieges.</summary>
    public string Shows { get; set; } = "";

    public Vector3 Place { get; set; }

    protected override void OnWake()
    {
        Node.LocalPosition = Place;
        Templates.Mark(Shows, Node).Active = true;
    }
}
