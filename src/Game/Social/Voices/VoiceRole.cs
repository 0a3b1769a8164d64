namespace Hufu.Game.Voices;

/// <summary>A member's role in the voice room of their country.</summary>
public enum VoiceRole
{
    Anchor = 1,
    Audience = 2,
}
