/*
 * Names the looks of a button; Button.State picks one, Disabled first, then Pressed, Selected,
 * Hover.
 */
namespace Hufu.Engine;

public enum ButtonState
{
    Normal,
    Hover,
    Pressed,
    Disabled,
    Selected,
}
