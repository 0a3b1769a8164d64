namespace Hufu.Engine;

internal static class Handlers
{
    /// <summary>Returns the list without the handler. If it was added several times, only the last one is removed.</summary>
    public static Delegate[] Without(Delegate[] handlers, Delegate handler)
    {
        var place = Array.LastIndexOf(handlers, handler);
        return place < 0 ? handlers : [.. handlers[..place], .. handlers[(place + 1)..]];
    }
}
