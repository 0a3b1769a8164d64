namespace Hufu.LocalServer.Samples;

/// <summary>Portraits of generated rulers. Players can't choose them. Twelve consecutive numbers give twelve different portraits.</summary>
internal static class Faces
{
    private const uint First = 5;
    private const uint Count = 12;

    /// <summary>Returns the portrait for a number. Even numbers give men, odd ones women.</summary>
    public static uint Of(uint number) => First + number % Count;
}
