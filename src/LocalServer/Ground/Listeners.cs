namespace Hufu.LocalServer.Ground;

/// <summary>All handlers of one event type, in calling order.</summary>
/// <typeparam name="TAbout">Type of the object to which the event is reported: <c>Player</c> or <c>Realm</c>.</typeparam>
/// <typeparam name="TNews">Type of the event.</typeparam>
internal static class Listeners<TAbout, TNews>
{
    public static IReadOnlyList<Action<TAbout, TNews>> All { get; } =
    [
        .. Marks.Of<HearsAttribute>()
            .Where(listener => listener.Method.Takes(typeof(TAbout), typeof(TNews)))
            .OrderBy(listener => listener.Mark.Order)
            .Select(listener => listener.Method.CreateDelegate<Action<TAbout, TNews>>()),
    ];

    public static void Tell(TAbout about, TNews news)
    {
        foreach (var listener in All)
            listener(about, news);
    }
}
