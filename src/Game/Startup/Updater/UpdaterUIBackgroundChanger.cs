using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Startup;

/// <summary>Shows the edition's paintings one after the other while the player waits.</summary>
public sealed class UpdaterUIBackgroundChanger : Component
{
    private const int MaxPictures = 9;
    private const double Seconds = 3;
    private const float FadeSeconds = 0.8f;

    private readonly List<Texture> textures = [];

    public static bool ShouldEnable() => LoadTex(1) != null;

    public void Init(Image background)
    {
        while (textures.Count < MaxPictures && LoadTex(textures.Count + 1) is { } picture)
            textures.Add(picture);
        StartTask(Change(background));
    }

    private static Texture? LoadTex(int number) => StreamingAssets.GetTexture($"UpdaterUIBg{number}.png");

    /// <summary>The next painting fades in over the one before.</summary>
    private IEnumerator<Wait> Change(Image background)
    {
        var front = new Node("Next", background.Node).Add<Image>();
        front.Size = background.Size;
        for (var next = 0;; next = (next + 1) % textures.Count)
        {
            yield return Wait.RealSeconds(Seconds);
            front.Texture = textures[next];
            for (front.Alpha = 0; front.Alpha < 1; front.Alpha = Math.Min(1, front.Alpha + Time.RealDelta / FadeSeconds))
                yield return Wait.Frame;
            background.Texture = textures[next];
            front.Alpha = 0;
        }
    }
}
