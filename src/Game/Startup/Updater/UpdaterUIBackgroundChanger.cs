using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Startup;

/// <summary>
/// Changes the background picture every few seconds while the player waits for an update. Each edition of the game has its own pictures.
/// </summary>
public sealed class UpdaterUIBackgroundChanger : Component
{
    private const int MaxPictures = 9;
    private const double Seconds = 3;
    private const float FadeSeconds = 0.8f;

    private readonly List<Texture> textures = [];

    public void Init(Image background) => StartTask(Change(background));

    /// <summary>Fades the next painting in over the current one.</summary>
    private IEnumerator<Wait> Change(Image background)
    {
        var front = new Node("Next", background.Node).Add<Image>();
        front.Size = background.Size;
        front.Alpha = 0;
        for (var next = 0;; next++)
        {
            yield return Wait.RealSeconds(Seconds);
            if (next == textures.Count && next < MaxPictures && StreamingAssets.GetTexture($"UpdaterUIBg{next + 1}.png") is { } picture)
                textures.Add(picture);
            if (textures.Count == 0)
                yield break;
            next %= textures.Count;
            front.Texture = textures[next];
            for (front.Alpha = 0; front.Alpha < 1; front.Alpha = Math.Min(1, front.Alpha + Time.RealDelta / FadeSeconds))
                yield return Wait.Frame;
            background.Texture = textures[next];
            front.Alpha = 0;
        }
    }
}
