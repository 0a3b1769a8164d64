namespace Hufu.Game.Voices;

/// <summary>What the voice engine is used for at the moment.</summary>
public enum VoiceMode
{
    RealTime,
    Messages,

    /// <summary>Voice messages that can also be converted to text.</summary>
    Translation,
}
