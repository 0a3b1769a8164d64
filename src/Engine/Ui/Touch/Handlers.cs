namespace Hufu.Engine;

internal static class Handlers
{
    /// <summary>The list without the last handler that is the same method of the same object.</summary>
    public static Delegate[] Without(Delegate[] handlers, Delegate handler)
    {
        var place = Array.LastIndexOf(handlers, handler);
        return place < 0 ? handlers : [.. handlers[..place], .. handlers[(place + 1)..]];
    }
}
