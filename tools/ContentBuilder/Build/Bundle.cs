namespace Hufu.ContentBuilder.Build;

/// <summary>A bundle: the files it depends on, and how its assets are created from them.</summary>
/// <param name="Name">The name that the game uses, in lower case.</param>
/// <param name="Sources">All files whose change makes the bundle out of date, including the drawing code.</param>
public sealed record Bundle(string Name, IReadOnlyList<string> Sources, Action<Package> Make)
{
    /// <summary>The first folders of all resource paths in this bundle. Empty for bundles that the game loads by name.</summary>
    public IReadOnlyList<string> Folders { get; init; } = [];
}
