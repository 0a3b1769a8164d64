namespace Hufu.ContentBuilder.Build;

/// <summary>One bundle: the files it depends on and how its assets are made from them.</summary>
/// <param name="Name">The name the game asks for, in lower case.</param>
/// <param name="Sources">Every file whose change makes the bundle out of date, drawing code included.</param>
public sealed record Bundle(string Name, IReadOnlyList<string> Sources, Action<Package> Make)
{
    /// <summary>Top folders of the resource paths that lie in this bundle; empty for bundles asked for by name.</summary>
    public IReadOnlyList<string> Folders { get; init; } = [];
}
