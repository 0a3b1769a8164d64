namespace Hufu.Pages.Debug;

/// <summary>Marks a component that developers can start by name to try out one part of the game: <c>./play --harness NAME</c>.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class HarnessAttribute(string name, string purpose) : Attribute
{
    public string Name { get; } = name;

    public string Purpose { get; } = purpose;

    public HarnessPlace Place { get; init; }

    /// <summary>
    /// The scene that already contains the component. Null if no scene contains it; the component is then created when the environment given by <see
    /// cref="Place"/> is ready.
    /// </summary>
    public string? Scene { get; init; }
}
