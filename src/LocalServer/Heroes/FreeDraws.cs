namespace Hufu.LocalServer.Heroes;

/// <summary>What each pool of heroes owes a ruler.</summary>
internal sealed class FreeDraws : RulerPart
{
    /// <summary>The moment of the next free draw.</summary>
    public Dictionary<uint, uint> ByPool { get; } = [];

    /// <summary>The draws since the last hero of the highest rank.</summary>
    public Dictionary<uint, uint> Unlucky { get; } = [];
}
