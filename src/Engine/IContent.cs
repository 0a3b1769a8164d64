namespace Hufu.Engine;

/// <summary>
/// Gives the engine access to the game's files by name. A game only needs to implement the methods for the kinds of files that it has.
/// </summary>
public interface IContent
{
    /// <summary>The content in use. Setting it clears the cache of layout parts.</summary>
    static IContent Current
    {
        get;
        set
        {
            field = value;
            LayoutFiles.Forget();
        }
    } = new Nothing();

    /// <summary>Creates the nodes of a new scene from the scene file with the same name. Returns false if there is no such file.</summary>
    bool Fill(Scene scene) => false;

    /// <summary>Returns the text of a reusable layout part, or null.</summary>
    string? FindPart(string kind) => null;

    /// <summary>Returns the text for a key, or null if there is none. In a game without translations, the keys themselves are the texts.</summary>
    string? FindText(string key) => key;

    Texture? FindPicture(string name) => null;

    /// <summary>Returns a model that an effect uses, or null.</summary>
    Model? FindModel(string name) => null;

    /// <summary>Loads a sound clip or a piece of music. Returns null if there is none with this name.</summary>
    Loading<Sound>? FindSound(string name) => null;

    private sealed class Nothing : IContent;
}
