using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Heroes;

/// <summary>The painting of a hero class. It is unpacked beside the game, and only once the picture can be seen.</summary>
public sealed class HeroPainting : Image
{
    /// <summary>How much of a card's painting the head takes, from its top to the chin.</summary>
    private const float HeadShare = 0.62f;

    /// <summary>Kept, since a list that scrolls asks for a painting with each line.</summary>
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

    /// <summary>He stands above what a card shows at its foot, smaller if need be, so that his face stays free.</summary>
    /// <param name="cover">The highest thing there, its place counted from the painting's middle; null for none.</param>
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

    /// <summary>He comes next, and must not find an empty frame.</summary>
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

    /// <summary>A page that has closed doesn't keep large pictures.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        if (wanted > 0)
            Texture = null;
    }
}
