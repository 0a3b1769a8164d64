using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;

namespace Hufu.Pages.Wars;

/// <summary>A level in the list of mini wars: its battlefield, the enemy lord and the stars won.</summary>
public sealed class MiniWarCard : Component
{
    public Image Field;
    public HeroPainting Lord;
    public Label Name;
    public Sprite[] Stars;
    public Node Lock;

    public void Show(MiniWarLevel level)
    {
        Field.Texture = ResourceManager.getTexture("s_UI_BackgroundTexture/" + level.Row.MapPath);
        Lord.Show(level.Row.HeroClassID);
        Name.Text = Util._T(level.Row.Name);
        Lock.Active = Field.Gray = Lord.Gray = !level.IsOpen;
        foreach (var (place, star) in Stars.Index())
            star.SpriteName = place < level.Record.Starnum ? "StarOn" : "StarOff";
    }
}
