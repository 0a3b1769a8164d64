namespace Hufu.LocalServer.Samples;

/// <summary>Selects portraits for computer players. There are twelve of these portraits, and real players can't choose them.</summary>
internal static class Faces
{
    private const uint First = 5;
    private const uint Count = 12;

    /// <summary>Returns the portrait for a number. Even numbers give men, odd ones women.</summary>
    public static uint Of(uint number) => First + number % Count;
}
