namespace Hufu.Engine;

/// <summary>What a motion does at its end.</summary>
public enum TweenLoop
{
    Once,

    /// <summary>It begins again.</summary>
    Loop,

    /// <summary>It runs back and forth.</summary>
    PingPong,
}
