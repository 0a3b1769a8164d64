namespace Hufu.Pages.Debug;

/// <summary>Marks a component that developers can start by name to try out one part of the game: <c>./play --harness NAME</c>.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class HarnessAttribute(string name, string purpose) : Attribute
{
    public string Name { get; } = name;

    public string Purpose { get; } = purpose;

    public HarnessPlace Place { get; init; }

    /// <summary>The scene that contains the component. Null if the component is created in the environment given by <see cref="Place"/>.</summary>
    public string? Scene { get; init; }
}
