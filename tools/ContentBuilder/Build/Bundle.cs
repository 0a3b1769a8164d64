namespace Hufu.ContentBuilder.Build;

/// <summary>Describes how to build a bundle, which is a file that contains some of the game's assets.</summary>
/// <param name="Name">The name that the game uses for the bundle, in lower case.</param>
/// <param name="Sources">All files that the assets depend on, including the drawing code. If one of them changes, the bundle is built again.</param>
/// <param name="Make">Creates the assets.</param>
public sealed record Bundle(string Name, IReadOnlyList<string> Sources, Action<Package> Make)
{
    /// <summary>
    /// Names of the asset folders in this bundle. With them, the game finds the bundle that contains an asset. Empty if the game loads the bundle by
    /// its name instead.
    /// </summary>
    public IReadOnlyList<string> Folders { get; init; } = [];
}
