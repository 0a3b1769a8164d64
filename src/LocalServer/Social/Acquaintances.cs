namespace Hufu.LocalServer.Social;

/// <summary>The other rulers whom a ruler knows, by their ids.</summary>
internal sealed class Acquaintances : RulerPart
{
    public HashSet<uint> Friends { get; } = [];

    public HashSet<uint> BlackList { get; } = [];

    /// <summary>Those who have asked to be his friends.</summary>
    public HashSet<uint> Requests { get; } = [];
}
