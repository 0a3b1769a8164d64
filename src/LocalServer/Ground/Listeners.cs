namespace Hufu.LocalServer.Ground;

/// <summary>The methods that hear one kind of news about a ruler or the realm.</summary>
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
