using System.Numerics;

namespace Hufu.Engine;

/// <summary>One thing that the player did, in the order it happened. Positions are in interface units: origin in the centre, y upwards, 1920 x 1080.</summary>
public abstract record InputEvent;

/// <summary>A finger, or the mouse as finger 0.</summary>
public sealed record TouchEvent(int Finger, TouchPhase Phase, Vector2 Position) : InputEvent;

/// <summary>The mouse moved without a button: widgets show that they can be pressed.</summary>
public sealed record HoverEvent(Vector2 Position) : InputEvent;

/// <summary>Turns of the mouse wheel, away from the player positive.</summary>
public sealed record WheelEvent(float Steps, Vector2 Position) : InputEvent;

/// <summary>A key went down or up; the name is the key's own ("Escape", "Return", "Backspace", "F5", "A").</summary>
public sealed record KeyEvent(string Key, bool IsDown, bool Control = false, bool Shift = false) : InputEvent;

/// <summary>Typed text, already composed by the input method.</summary>
public sealed record TextEvent(string Text) : InputEvent;

/// <summary>Text that the input method is still composing; empty when it has ended.</summary>
public sealed record CompositionEvent(string Text, int Cursor) : InputEvent;
