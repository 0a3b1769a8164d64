namespace Hufu.Engine;

/// <summary>How the game's window opens.</summary>
public sealed record WindowSettings(string Title, int Width = 1280, int Height = 720, bool IsFullScreen = false);
