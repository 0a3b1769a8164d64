using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>The name of a group of monsters or invaders, with an icon of the award.</summary>
public sealed class MonsterLabel : WorldLabel
{
    public Node Touch;
    public Label Name;

    /// <summary>Parent node of <see cref="Icon"/>.</summary>
    public Node Bg;

    public Sprite Icon;

    public void Show(string name, string sign)
    {
        Name.Text = name;
        Icon.SpriteName = sign;
    }
}
