/*
 * Builds a still page of bordered sprites below one root node, which Dispose destroys; Move is
 * empty because the page rests.
 */
using Hufu.Engine;

/// <summary>A resting page of stretched pictures.</summary>
internal sealed class Page : IScene
{
    private readonly Node root = new("page") { Layer = Layers.Interface };

    public Page(int widgets)
    {
        var picture = new Texture(24, 24, [.. Enumerable.Repeat((byte)200, 24 * 24 * 4)]);
        Atlas.Shared.Add(AtlasSprite.Whole("Plate", picture) with { Border = new SpriteBorder(8, 8, 8, 8) });
        root.Add<Panel>();
        for (var i = 0; i < widgets; i++)
        {
            // Thirty sprites form a row: number 31 is in column 1 of row 1, at (-840, -400).
            var sprite = new Node("sprite", root) { LocalPosition = new(i % 30 * 60 - 900, i / 30 * 50 - 450, 0) }.Add<Sprite>();
            sprite.SpriteName = "Plate";
            sprite.Size = new(50, 40);
            sprite.Depth = i % 3;
        }
    }

    public void Move()
    {
    }

    public void Dispose() => root.DestroyNow();
}
