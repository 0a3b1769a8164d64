using System.Numerics;

namespace Hufu.Engine;

/// <summary>A single input by the player. Positions are in interface units: 1920 x 1080, with the origin in the center and y pointing up.</summary>
public abstract record InputEvent;

/// <summary>A touch by a finger. The left mouse button counts as finger 0.</summary>
public sealed record TouchEvent(int Finger, TouchPhase Phase, Vector2 Position) : InputEvent;

/// <summary>The mouse moved without a pressed button. Widgets use this for their hover state.</summary>
public sealed record HoverEvent(Vector2 Position) : InputEvent;

/// <summary>The mouse wheel was turned. Steps are positive when it is turned away from the player.</summary>
public sealed record WheelEvent(float Steps, Vector2 Position) : InputEvent;

/// <summary>A key was pressed or released. The key's name is for example "Escape", "Return", "Backspace", "F5" or "A".</summary>
public sealed record KeyEvent(string Key, bool IsDown, bool Control = false, bool Shift = false) : InputEvent;

/// <summary>The player has typed text. While an input method is still composing the text, <see cref="CompositionEvent"/> is used instead.</summary>
public sealed record TextEvent(string Text) : InputEvent;

/// <summary>Text that the input method is still composing. Empty when the composition has ended.</summary>
public sealed record CompositionEvent(string Text, int Cursor) : InputEvent;
