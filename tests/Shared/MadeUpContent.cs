/*
 * Puts itself in the place of the global IContent.Current and passes each lookup to a callback of
 * the test or to the content that was current before.
 */
using Hufu.Engine;

namespace Hufu.Tests.Shared;

/// <summary>Replaces the game's content until it is disposed. Everything that the test doesn't define comes from the original content.</summary>
internal sealed class MadeUpContent : IContent, IDisposable
{
    /// <summary>
    /// Read before the constructor's body replaces IContent.Current; otherwise this object would
    /// forward to itself.
    /// </summary>
    private readonly IContent former = IContent.Current;

    public MadeUpContent() => IContent.Current = this;

    public Func<Scene, bool>? Scenes { get; init; }

    public Func<string, string?>? Parts { get; init; }

    public Func<string, Texture?>? Pictures { get; init; }

    public Func<string, Loading<Sound>?>? Sounds { get; init; }

    public void Dispose() => IContent.Current = former;

    public bool Fill(Scene scene) => (Scenes ?? former.Fill)(scene);

    /// <summary>
    /// A callback that is set answers alone: if it returns null, the former content isn't asked.
    /// </summary>
    public string? FindPart(string kind) => (Parts ?? former.FindPart)(kind);

    public string? FindText(string key) => former.FindText(key);

    public Texture? FindPicture(string name) => (Pictures ?? former.FindPicture)(name);

    public Model? FindModel(string name) => former.FindModel(name);

    public Loading<Sound>? FindSound(string name) => (Sounds ?? former.FindSound)(name);
}
