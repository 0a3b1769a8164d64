namespace Hufu.Game.Tutorial;

/// <summary>What lies around a widget that the player shall notice.</summary>
public enum TutorialHintEffectType
{
    /// <summary>A frame around it.</summary>
    QUAD = 0,

    /// <summary>A ring on it.</summary>
    CIRCLE = 1,
}
