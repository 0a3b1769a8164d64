namespace Hufu.LocalServer.Samples;

/// <summary>The faces of rulers whom nobody plays. None of them is a player's, and of any twelve in a row each has its own.</summary>
internal static class Faces
{
    private const uint First = 5;
    private const uint Count = 12;

    /// <summary>Those with even numbers are men.</summary>
    public static uint Of(uint number) => First + number % Count;
}
