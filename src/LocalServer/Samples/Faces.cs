namespace Hufu.LocalServer.Samples;

/// <summary>Portraits of generated rulers. Players don't use them, and twelve consecutive numbers give twelve different ones.</summary>
internal static class Faces
{
    private const uint First = 5;
    private const uint Count = 12;

    /// <summary>Returns the portrait for a number. Even numbers give men, odd ones women.</summary>
    public static uint Of(uint number) => First + number % Count;
}
