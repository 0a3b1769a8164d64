namespace Hufu.Engine;

/// <summary>What the engine asks the game's files for, by name. What a game has none of may stay unanswered.</summary>
public interface IContent
{
    /// <summary>The files in use. With others, layout parts are read anew.</summary>
    static IContent Current
    {
        get;
        set
        {
            field = value;
            LayoutFiles.Forget();
        }
    } = new Nothing();

    /// <summary>Fills a new scene with its nodes; answers false when no scene of its name exists.</summary>
    bool Fill(Scene scene) => false;

    /// <summary>The text of a reusable part of layouts, or null.</summary>
    string? FindPart(string kind) => null;

    /// <summary>The text of a localisation key, or null.</summary>
    string? FindText(string key) => key;

    Texture? FindPicture(string name) => null;

    /// <summary>The model that an effect names, or null.</summary>
    Model? FindModel(string name) => null;

    /// <summary>Loads a clip or a piece of music; null when there is none.</summary>
    Loading<Sound>? FindSound(string name) => null;

    private sealed class Nothing : IContent;
}
