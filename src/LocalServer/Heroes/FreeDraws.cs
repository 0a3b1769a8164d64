namespace Hufu.LocalServer.Heroes;

/// <summary>When each pool of heroes gives a ruler its next free draw.</summary>
internal sealed class FreeDraws : RulerPart
{
    public Dictionary<uint, uint> ByPool { get; } = [];
}
