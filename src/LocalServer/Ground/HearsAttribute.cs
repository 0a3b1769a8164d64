namespace Hufu.LocalServer.Ground;

/// <summary>
/// Marks a static method as an event handler. The first parameter is the <c>Player</c> or <c>Realm</c> to which the event was reported. The second
/// one is the event, which can be of any type, such as <see cref="Deed"/> or <see cref="NewDay"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class HearsAttribute : MarkAttribute
{
    /// <summary>Handlers with a lower number are called first.</summary>
    public int Order { get; init; }
}
