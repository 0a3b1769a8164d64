namespace Hufu.Engine;

/// <summary>The initial settings of the game's window.</summary>
public sealed record WindowSettings(string Title, int Width = 1280, int Height = 720, bool IsFullScreen = false);
