namespace Hufu.Pages.Debug;

/// <summary>Marks a component that developers start by a name to try out one part of the game: <c>./play --harness NAME</c>.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class HarnessAttribute(string name, string purpose) : Attribute
{
    public string Name { get; } = name;

    public string Purpose { get; } = purpose;

    public HarnessPlace Place { get; init; }

    /// <summary>The scene that brings it along; else it stands alone in an empty room.</summary>
    public string? Scene { get; init; }
}
