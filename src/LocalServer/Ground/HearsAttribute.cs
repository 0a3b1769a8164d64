namespace Hufu.LocalServer.Ground;

/// <summary>
/// Marks a static method that is called whenever a kind of news is reported. It takes the <c>Player</c> or the <c>Realm</c> that
/// the news is about, and the news: any type, such as <see cref="Deed"/> or <see cref="NewDay"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class HearsAttribute : MarkAttribute
{
    /// <summary>Listeners with a lower number hear it first.</summary>
    public int Order { get; init; }
}
