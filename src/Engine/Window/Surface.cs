/*
 * Owns the SDL window, its OpenGL 3.3 context and the mouse cursors, and passes frames, text
 * input, icon and pointer on to SDL. The constructor sets up video, window, context and function
 * table in that order, as each step needs the one before. Dispose releases them again, the video
 * system last. Window sizes and SDL's text area are in window units, while the drawing surface is
 * measured in pixels, so PixelDensity converts between them.
 */
using System.Numerics;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Hufu.Engine;

/// <summary>A native window with an OpenGL context. It can be hidden.</summary>
internal sealed unsafe class Surface : IDisposable
{
    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;
    /// <summary>
    /// Cursors by the numeric value of PointerShape, created on first use and kept until Dispose. A
    /// shape with a value above 2 needs a longer array.
    /// </summary>
    private readonly SDL_Cursor*[] pointers = new SDL_Cursor*[3];
    /// <summary>
    /// The interval last given to SDL. It starts at -1, which Present never chooses, so the first
    /// frame sets it.
    /// </summary>
    private int swapInterval = -1;

    public Surface(WindowSettings settings, bool isHidden)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"No screen to draw on: {SDL_GetError()}");
        // SDL reads these attributes when it creates the window and the context, so they must be
        // set before both.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);

        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        flags |= isHidden ? SDL_WindowFlags.SDL_WINDOW_HIDDEN : SDL_WindowFlags.SDL_WINDOW_RESIZABLE;
        if (settings.IsFullScreen)
            flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        window = SDL_CreateWindow(settings.Title, settings.Width, settings.Height, flags);
        if (window == null)
            throw Fault("The window could not be opened");
        context = SDL_GL_CreateContext(window);
        if (context == null)
            throw Fault("This machine offers no OpenGL 3.3");
        // Function addresses are looked up through the current context. SDL_GL_CreateContext has
        // just made the new one current.
        Gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        SDL_SetWindowMinimumSize(window, 640, 360);
        if (!isHidden)
            SDL_StopTextInput(window);
    }

    public GL Gl { get; }

    public bool IsFullScreen
    {
        get => SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set => SDL_SetWindowFullscreen(window, value);
    }

    public bool IsMinimized => SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    /// <summary>Pixels per unit of the window system. Mouse positions are given in these units.</summary>
    public float PixelDensity => SDL_GetWindowPixelDensity(window);

    public (int Width, int Height) PixelSize
    {
        get
        {
            int width, height;
            // On a dense screen this is larger than the window's size: 1280 x 720 units at density
            // 2 give 2560 x 1440 pixels.
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return (width, height);
        }
    }

    public string Title
    {
        set => SDL_SetWindowTitle(window, value);
    }

    /// <summary>
    /// Shows the drawn frame. If <see cref="Time.TargetFrameRate"/> is 120 or less, waits for the next refresh of the screen (VSync).
    /// </summary>
    public void Present()
    {
        var interval = Time.TargetFrameRate > 120 ? 0 : 1;
        if (interval != swapInterval)
            SDL_GL_SetSwapInterval(swapInterval = interval);
        SDL_GL_SwapWindow(window);
    }

    public void StartTextInput(Rect area, float cursor)
    {
        // Interface units become pixels, then window units. For example, a width of 100 at 1.5
        // pixels per unit and density 2 becomes 75. The cursor is an offset from the left edge, so
        // it is only scaled.
        var density = PixelDensity;
        var corner = Screen.ToPixel(new Vector2(area.X, area.Top)) / density;
        var size = area.Size * Screen.PixelsPerUnit / density;
        var place = new SDL_Rect { x = (int)corner.X, y = (int)corner.Y, w = (int)size.X, h = (int)size.Y };
        SDL_SetTextInputArea(window, &place, (int)(cursor * Screen.PixelsPerUnit / density));
        // The area above is updated on each call, but input that is already active isn't started
        // again.
        if (!SDL_TextInputActive(window))
            SDL_StartTextInput(window);
    }

    public void SetIcon(Texture picture)
    {
        // The SDL surface borrows these pixels instead of copying them, so they must stay pinned
        // until it is destroyed. A row takes 4 bytes per pixel.
        fixed (byte* pixels = picture.Pixels)
        {
            var icon = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)pixels, picture.Width * 4);
            SDL_SetWindowIcon(window, icon);
            SDL_DestroySurface(icon);
        }
    }

    public void SetPointer(PointerShape shape)
    {
        // A reference to the array's slot, so that the assignment below stores the new cursor for
        // later calls.
        ref var pointer = ref pointers[(int)shape];
        if (pointer == null)
        {
            pointer = SDL_CreateSystemCursor(shape switch
            {
                PointerShape.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
                PointerShape.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
                _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
            });
        }

        SDL_SetCursor(pointer);
    }

    public void StopTextInput() => SDL_StopTextInput(window);

    public void Dispose()
    {
        foreach (var pointer in pointers)
        {
            if (pointer != null)
                SDL_DestroyCursor(pointer);
        }

        Gl.Dispose();
        if (context != null)
            SDL_GL_DestroyContext(context);
        if (window != null)
            SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>
    /// Reads SDL's last error, so call it directly after the failed call, before another SDL call
    /// can replace the message.
    /// </summary>
    private static InvalidOperationException Fault(string what) => new($"{what}: {SDL_GetError()}");
}
