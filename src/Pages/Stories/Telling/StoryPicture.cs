using System.Globalization;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Stories;

/// <summary>A picture of a scene or a hero, shown in front of the story's background painting.</summary>
public sealed class StoryPicture : Component
{
    private const string Edge = "BioPicMask";
    private const char Brushed = '!';
    private const char Hero = '@';
    private const float AutoHideFade = 0.5f;

    /// <summary>Horizontal position for the picture of a hero. It is the same place where the player is shown in conversations.</summary>
    private const float HeroPlace = 540;

    private Tween? fading;
    private int hidesAt = -1;
    private Vector3? scenePlace;
    private int? shownPaint;

    private Image Picture => field ??= Node.Get<Image>()!;

    public void Clear()
    {
        Stop();
        Node.Active = false;
    }

    /// <summary>Fades a picture in.</summary>
    /// <param name="name">Name of the picture. A '!' before the name gives the picture brush-stroke edges. "@hero:7" shows the hero with the class id
    /// 7.</param>
    /// <param name="ratio">Aspect ratio, width divided by height; 0 for that of the picture. Ignored if the size is 0.</param>
    /// <param name="size">Length of the longer side; 0 for the picture's own size.</param>
    /// <param name="duration">Seconds after which the picture disappears; 0 for never.</param>
    /// <param name="fade">Seconds for fading in.</param>
    public void Show(string name, float ratio, float size, float duration, float fade)
    {
        Node.Active = true;
        Set(name);
        if (Picture.Texture is { } texture)
            (Picture.Width, Picture.Height) = SizeOf(texture, ratio, size);
        scenePlace ??= Node.LocalPosition;
        Node.LocalPosition = shownPaint == null ? scenePlace.Value : new Vector3(HeroPlace, (Picture.Height - Screen.Height) / 2, 0);
        Stop();
        Picture.Alpha = 0;
        fading = Tween.Fade(Picture, 1, fade).InRealTime();
        if (duration > 0)
            hidesAt = Timer.once(duration, () => Hide(AutoHideFade));
    }

    public void Hide(float fade)
    {
        Stop();
        if (!IsDestroyed)
            fading = Tween.Fade(Picture, 0, fade).InRealTime();
    }

    /// <summary>
    /// Called when a speaker appears in a conversation. Removes the picture if it shows the same hero, because the hero would otherwise be visible
    /// twice. If the player speaks, removes the picture of any hero, because the player appears at the same place.
    /// </summary>
    public void StepAside(int speakersPaint, bool isPlayer)
    {
        if (shownPaint != null && (isPlayer || shownPaint == speakersPaint))
            Clear();
    }

    protected override void OnDestroy() => Stop();

    /// <summary>Whether the name refers to a scene, as opposed to a hero or an empty name.</summary>
    internal static bool IsScene(string name) => name.Length > 0 && !name.StartsWith(Hero);

    internal static Texture? SceneOf(string name) => ResourceManager.getPaintStory(name.TrimStart(Brushed));

    private static (float Width, float Height) SizeOf(Texture texture, float ratio, float size)
    {
        var longer = Math.Max(texture.Width, texture.Height);
        var (width, height) = (size, ratio) switch
        {
            ( <= 0, _) => (texture.Width, texture.Height),
            (_, > 1) => (size, size / ratio),
            (_, > 0) => (ratio * size, size),
            _ => (size * texture.Width / longer, size * texture.Height / longer),
        };
        return (MathF.Round(width), MathF.Round(height));
    }

    private void Stop()
    {
        fading?.Stop();
        Timer.remove(hidesAt);
        hidesAt = -1;
    }

    private void Set(string name)
    {
        if (name.StartsWith(Hero))
        {
            if (name[1..].Split(':') is ["hero", var number, ..] && int.TryParse(number, CultureInfo.InvariantCulture, out var heroClass)
                && HeroHeroClassTable.Instance.findById(heroClass) is { } hero)
            {
                shownPaint = hero.PaintID;
                Picture.Texture = ResourceManager.getHeroPaintByPaintId(hero.PaintID);
                Picture.Mask = null;
            }

            return;
        }

        shownPaint = null;
        Picture.Texture = SceneOf(name);
        Picture.Mask = name.StartsWith(Brushed) ? ResourceManager.getPaintStory(Edge) : null;
    }
}
