using Hufu.Engine;

namespace Hufu.Pages.Maps;

/// <summary>The tab of one layer of the strategic map.</summary>
public sealed class MapTab : Component
{
    public Sprite Mark;
    public Node Effect;

    public string SelectTabSprite { get; set; } = "";

    public string UnSelectTabSprite { get; set; } = "";

    public void Show(bool isChosen)
    {
        Mark.SpriteName = isChosen ? SelectTabSprite : UnSelectTabSprite;
        Effect.Active = isChosen;
    }
}
