namespace Hufu.Game.Tutorial;

/// <summary>How a widget is marked to draw the player's attention to it.</summary>
public enum TutorialHintEffectType
{
    /// <summary>A frame around the widget.</summary>
    QUAD = 0,

    /// <summary>A ring on the widget.</summary>
    CIRCLE = 1,
}
