namespace Hufu.LocalServer.World;

/// <summary>The ruler's own ride over the map.</summary>
internal sealed class RulerRide : RulerPart
{
    /// <summary>Null while he is in a city.</summary>
    public March? March { get; set; }
}
