/*
 * Translates SDL events into entries of the input queue or into calls that resize, pause or close
 * the game. Pump drains SDL's queue and hands each event to Handle, which picks the reaction by
 * type. Watch is a second path: SDL calls it directly, outside Pump, so that the window can be
 * repainted during a resize. Mouse and touch share one set of finger numbers, so isMouseDown and
 * the fingers array must be read together when a number is assigned.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Hufu.Engine;

/// <summary>
/// Handles the events of the window. Passes mouse, touch and keyboard input to the <see cref="InputQueue"/>, and reacts to events such as resizing,
/// closing and low memory.
/// </summary>
internal sealed unsafe class WindowEvents : IDisposable
{
    private const int Mouse = 0;

    private readonly Surface surface;

    /// <summary>The system's touch ids by finger number. The mouse counts as finger 0 while its button is pressed.</summary>
    private readonly ulong?[] fingers = new ulong?[10];

    /// <summary>
    /// Tracks the left button only. It decides between touch and hover events, and keeps finger 0
    /// from being given to a new touch.
    /// </summary>
    private bool isMouseDown;
    private bool isPaused;

    public WindowEvents(Surface surface)
    {
        this.surface = surface;
        // Without these hints, SDL also sends made-up mouse events for touches and touch events
        // for the mouse, so one press would be queued twice.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);

        // Redraw the window while the player resizes it. On some systems, the main loop can't do this, because it is paused until the player releases
        // the mouse button.
        SDL_AddEventWatch(&Watch, 0);
    }

    /// <summary>
    /// SDL finds the watch by its function and user data, so both must equal the values passed in
    /// the constructor.
    /// </summary>
    public void Dispose() => SDL_RemoveEventWatch(&Watch, 0);

    public void Pump()
    {
        SDL_Event notice;
        while (SDL_PollEvent(&notice))
            Handle(notice);
    }

    /// <summary>
    /// SDL calls this through a plain function pointer, so it must be static and can't use the
    /// instance's surface. It gets the window from GameWindow instead, and does nothing while there
    /// is none. SDL ignores the result of an event watch.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint _, SDL_Event* notice)
    {
        var isDragged = notice->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && notice->window.data1 == 1;
        if (isDragged && GameWindow.Surface is { } window)
        {
            var (width, height) = window.PixelSize;
            Screen.Resize(width, height);
            GameWindow.Repaint();
        }

        return true;
    }

    private void Handle(in SDL_Event notice)
    {
        switch (notice.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                GameWindow.RequestClose();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Screen.Resize(notice.window.data1, notice.window.data2);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Pause(true);
                break;
            // SDL also sends this when a maximized window returns to its normal size. Pause
            // ignores it then, because no pause was reported before.
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                Pause(false);
                break;
            case SDL_EventType.SDL_EVENT_LOW_MEMORY:
                Machine.Report(SystemNotice.LowMemory);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                GameWindow.ChangeFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                GameWindow.ChangeFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                MoveMouse(AtMouse(notice.motion.x, notice.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                PressMouse(notice.button);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                InputQueue.Post(new WheelEvent(notice.wheel.y, AtMouse(notice.wheel.mouse_x, notice.wheel.mouse_y)));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Touch(notice.tfinger, TouchPhase.Began);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Touch(notice.tfinger, TouchPhase.Moved);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                Touch(notice.tfinger, TouchPhase.Ended);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Touch(notice.tfinger, TouchPhase.Cancelled);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
            case SDL_EventType.SDL_EVENT_KEY_UP:
                PressKey(notice.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                InputQueue.Post(new TextEvent(notice.text.GetText() ?? ""));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                // SDL gives -1 as the start if the input method sets no cursor, which becomes 0
                // here.
                InputQueue.Post(new CompositionEvent(notice.edit.GetText() ?? "", Math.Max(0, notice.edit.start)));
                break;
        }
    }

    private void MoveMouse(Vector2 position) =>
        InputQueue.Post(isMouseDown ? new TouchEvent(Mouse, TouchPhase.Moved, position) : new HoverEvent(position));

    private void PressMouse(in SDL_MouseButtonEvent button)
    {
        if (button.Button != SDLButton.SDL_BUTTON_LEFT)
        {
            // Other buttons post no event. They only set a finger count while held: 2 for the
            // right button, 3 for the others, and 0 again on release.
            var fingers = button.Button == SDLButton.SDL_BUTTON_RIGHT ? 2 : 3;
            UiInput.MouseFingers = button.down ? fingers : 0;
            return;
        }

        // A press without a release in between, or a release without a press, is dropped. Each
        // Began of the mouse is thus followed by one Ended before the next Began.
        if (button.down == isMouseDown)
            return;
        isMouseDown = button.down;
        var phase = isMouseDown ? TouchPhase.Began : TouchPhase.Ended;
        InputQueue.Post(new TouchEvent(Mouse, phase, AtMouse(button.x, button.y)));
    }

    /// <summary>Reports that the game was paused or resumed. Does nothing if this was already reported.</summary>
    private void Pause(bool paused)
    {
        if (isPaused == paused)
            return;
        isPaused = paused;
        Machine.Report(paused ? SystemNotice.Paused : SystemNotice.Resumed);
    }

    private void PressKey(in SDL_KeyboardEvent key)
    {
        var isAltReturn = key.key == SDL_Keycode.SDLK_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        if (isAltReturn || key.key == SDL_Keycode.SDLK_F11)
        {
            // Key repeat would otherwise switch back and forth while the key is held. The
            // shortcut's presses, repeats and releases all return here, so the game doesn't see
            // them as key events.
            if (key.down && !key.repeat)
                surface.IsFullScreen = !surface.IsFullScreen;
            return;
        }

        // Holding the Escape key must only go back one step.
        if (key.repeat && key.key == SDL_Keycode.SDLK_ESCAPE)
            return;

        // The GUI key (Command on a Mac) counts as Control, so shortcuts work with either.
        var control = (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        var shift = (key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0;
        InputQueue.Post(new KeyEvent(SDL_GetKeyName(key.key) ?? "", key.down, control, shift));
    }

    private void Touch(in SDL_TouchFingerEvent touch, TouchPhase phase)
    {
        // System ids can be any number, so each touch borrows the lowest free place in the array
        // as its finger number. With touches on 0 and 1, lifting the first frees 0 for the next
        // touch, while the other stays 1. The mouse isn't stored in the array, so the search
        // starts at 1 while its button is down. If no place is free, the touch is ignored, and so
        // are its later events, because its id is never found.
        var id = (ulong)touch.fingerID;
        var finger = Array.IndexOf(fingers, id);
        if (finger < 0 && phase == TouchPhase.Began)
            finger = Array.FindIndex(fingers, isMouseDown ? 1 : 0, static place => place == null);
        if (finger < 0)
            return;
        // The place is freed here, but the local number remains valid for the final event below.
        fingers[finger] = phase is TouchPhase.Ended or TouchPhase.Cancelled ? null : id;
        // SDL gives touch positions as fractions of the window, from 0 to 1, unlike the mouse
        // positions in AtMouse.
        var position = Screen.ToInterface(new Vector2(touch.x, touch.y) * Screen.WindowSize);
        InputQueue.Post(new TouchEvent(finger, phase, position));
    }

    /// <summary>
    /// Mouse positions come in window coordinates. On a display with a density of 2, x = 100 is
    /// pixel 200.
    /// </summary>
    private Vector2 AtMouse(float x, float y) => Screen.ToInterface(new Vector2(x, y) * surface.PixelDensity);
}
