namespace Hufu.Game.Voices;

/// <summary>What somebody is in the voice room of his country.</summary>
public enum VoiceRole
{
    Anchor = 1,
    Audience = 2,
}
