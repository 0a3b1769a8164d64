/*
 * Selects a button's base colors in Buttons, unless its state overrides them.
 */
namespace Hufu.ContentBuilder.Kit;

public enum Kind { Primary, Plain, Gold }
