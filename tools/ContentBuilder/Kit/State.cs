/*
 * Names five mutually exclusive conditions, with Normal as the default value.
 */
namespace Hufu.ContentBuilder.Kit;

public enum State { Normal, Hover, Pressed, Disabled, Selected }
