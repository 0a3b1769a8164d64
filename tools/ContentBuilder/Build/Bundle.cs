namespace Hufu.ContentBuilder.Build;

/// <summary>A bundle, with the files it depends on and the function that creates its assets.</summary>
/// <param name="Name">The name that the game uses, in lower case.</param>
/// <param name="Sources">All files that the assets depend on, including the drawing code. If one of them changes, the bundle is built again.</param>
public sealed record Bundle(string Name, IReadOnlyList<string> Sources, Action<Package> Make)
{
    /// <summary>
    /// Names of the asset folders in this bundle. With them, the game finds the bundle that contains an asset. Empty if the game loads the bundle by
    /// its name instead.
    /// </summary>
    public IReadOnlyList<string> Folders { get; init; } = [];
}
