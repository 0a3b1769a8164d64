using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Heroes;

/// <summary>Shows the painting of a hero. The painting is loaded in the background, and only while the widget is visible.</summary>
public sealed class HeroPainting : Image
{
    /// <summary>Distance from the painting's top to the hero's chin, as a fraction of the painting's height.</summary>
    private const float HeadShare = 0.62f;

    /// <summary>Shows the loaded painting. Kept in a field so that <see cref="Show"/> doesn't create a new delegate for each call.</summary>
    private readonly Action<Texture?> take;

    private int wanted;
    private (Vector2 Size, Rect Uv)? whole;

    public HeroPainting() => take = painting => Texture = painting;

    public void Show(int heroClass)
    {
        wanted = heroClass;
        if (IsRunning)
            ResourceManager.getHeroPaintByClassAsync(heroClass, take);
    }

    /// <summary>
    /// Fits the painting into the space above the widgets at the card's bottom. Shrinks the painting if the hero's face would be hidden otherwise.
    /// </summary>
    /// <param name="cover">The topmost widget at the card's bottom, positioned relative to the painting's center. Null if there is none.</param>
    public void StandAbove(Node? cover)
    {
        whole ??= (Size, Uv);
        var (size, uv) = whole.Value;
        var free = cover == null ? size.Y : size.Y / 2 - cover.LocalPosition.Y - cover.Get<Widget>()!.Height / 2;
        var scale = MathF.Min(1, free / (size.Y * HeadShare));
        var shown = new Vector2(uv.Width, uv.Height * free / size.Y) / scale;
        Height = free;
        Pivot = new Vector2(0.5f, 1 - size.Y / 2 / free);
        Uv = new Rect(uv.X + (uv.Width - shown.X) / 2, uv.Y + uv.Height - shown.Y, shown.X, shown.Y);
    }

    /// <summary>Preloads the painting that is shown next, so that the frame isn't empty at first.</summary>
    public void Expect(int heroClass) => ResourceManager.getHeroPaintByClassAsync(heroClass, painting =>
    {
        if (painting != null)
            Expect(painting);
    });

    protected override void OnEnable()
    {
        base.OnEnable();
        if (wanted > 0)
            Show(wanted);
    }

    /// <summary>Releases the large texture while the page is closed.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        if (wanted > 0)
            Texture = null;
    }
}
