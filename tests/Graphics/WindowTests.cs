/*
 * Runs the game window with SDL's offscreen driver, feeds it raw SDL events and checks what
 * arrives in the input queue. The callback given to GameWindow.Run subscribes Listen and pushes
 * the events. Listen then empties the queue into "heard" as frames run. The quit event comes last
 * and leads to WantToLeave, which closes the window, so that Run returns and the results can be
 * compared.
 */
using System.Numerics;
using Hufu.Engine;
using SDL;

namespace Hufu.Tests.Graphics;

public sealed unsafe class WindowTests
{
    [Fact]
    public void The_window_hands_out_input_in_interface_units_and_asks_before_it_closes()
    {
        var heard = new List<InputEvent>();
        var wishes = 0;
        void Listen()
        {
            while (InputQueue.TryTake(out var input))
                heard.Add(input);
        }

        void WantToLeave()
        {
            wishes++;
            GameWindow.Close();
        }

        // SDL reads this hint when its video part starts, so it must be set before Run.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        GameWindow.CloseRequested += WantToLeave;
        try
        {
            GameWindow.Run(new WindowSettings("Test", 960, 640), () =>
            {
                Frame.Input += Listen;
                // The picture keeps 16:9. In a window of 960 by 640 it is 540 high, which leaves
                // bars of (640 - 540) / 2 = 50 above and below.
                Assert.Equal(new Rect(0, 50, 960, 540), Screen.Picture);
                Push(SDL_EventType.SDL_EVENT_MOUSE_MOTION, static e => (e->motion.x, e->motion.y) = (480, 320));
                // (0, 50) is the upper left corner of the picture, which becomes (-960, 540): one
                // window pixel is two interface units, and y is turned around.
                Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, static e => Press(e, true, 0, 50));
                Push(SDL_EventType.SDL_EVENT_FINGER_DOWN, static e =>
                {
                    e->tfinger.fingerID = (SDL_FingerID)77;
                    // SDL gives finger positions as fractions of the window, so this is the middle
                    // of the right edge. The finger becomes touch 1, since the mouse is touch 0.
                    e->tfinger.x = 1;
                    e->tfinger.y = 0.5f;
                });
                Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, static e => Press(e, false, 960, 590));
                Push(SDL_EventType.SDL_EVENT_KEY_DOWN, static e =>
                {
                    e->key.key = SDL_Keycode.SDLK_A;
                    e->key.down = true;
                    e->key.mod = SDL_Keymod.SDL_KMOD_LCTRL;
                });
                Push(SDL_EventType.SDL_EVENT_QUIT, static _ => { });
            });
        }
        finally
        {
            // Both events are static, so the handlers must go even if Run throws.
            GameWindow.CloseRequested -= WantToLeave;
            Frame.Input -= Listen;
        }

        InputEvent[] expected =
        [
            new HoverEvent(Vector2.Zero),
            new TouchEvent(0, TouchPhase.Began, new(-960, 540)),
            new TouchEvent(1, TouchPhase.Began, new(960, 0)),
            new TouchEvent(0, TouchPhase.Ended, new(960, -540)),
            new KeyEvent("A", true, Control: true),
        ];
        Assert.Equal(expected, heard);
        Assert.Equal(1, wishes);
        Assert.False(GameWindow.IsOpen);
    }

    /// <summary>
    /// A delegate type of its own is needed, because a pointer can't be a type argument of Action.
    /// </summary>
    private delegate void Fill(SDL_Event* notice);

    private static void Push(SDL_EventType type, Fill fill)
    {
        SDL_Event notice = default;
        notice.type = (uint)type;
        fill(&notice);
        // SDL copies the event into its queue, so a local variable is enough.
        SDL3.SDL_PushEvent(&notice);
    }

    private static void Press(SDL_Event* notice, bool isDown, float x, float y)
    {
        // Button 1 is the left one in SDL.
        notice->button.button = 1;
        notice->button.down = isDown;
        (notice->button.x, notice->button.y) = (x, y);
    }
}
