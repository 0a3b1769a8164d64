namespace Hufu.Game.Voices;

/// <summary>What the voice engine is used for at the moment.</summary>
public enum VoiceMode
{
    RealTime,
    Messages,

    /// <summary>For messages that can be converted to text.</summary>
    Translation,
}
