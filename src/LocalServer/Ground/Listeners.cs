namespace Hufu.LocalServer.Ground;

/// <summary>The handlers of one event type for a ruler or the realm, in calling order.</summary>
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
