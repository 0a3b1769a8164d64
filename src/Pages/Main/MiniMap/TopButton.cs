namespace Hufu.Pages.Main;

/// <summary>Buttons of the upper row beside the small map, from right to left.</summary>
public enum TopButton
{
    BUTTON_FORUM,
    BUTTON_FULI,
    BUTTON_ACTIVITY,
    BUTTON_HUOYUE,
    BUTTON_FEAST,
    BUTTON_BANQUET,
    BUTTON_ASSISTANT,
    BUTTON_RECHARGE,
    BUTTON_WORLD_EVENTS,
}
