namespace Hufu.Game.Voices;

/// <summary>What the voice engine is used for at the moment.</summary>
public enum VoiceMode
{
    RealTime,
    Messages,

    /// <summary>Messages that can be turned into text.</summary>
    Translation,
}
