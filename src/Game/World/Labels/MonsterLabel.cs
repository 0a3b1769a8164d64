using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>The name of a band of monsters or invaders, with the sign of what there is to win.</summary>
public sealed class MonsterLabel : WorldLabel
{
    public Node Touch;
    public Label Name;

    /// <summary>Holds the sign.</summary>
    public Node Bg;

    public Sprite Icon;

    public void Show(string name, string sign)
    {
        Name.Text = name;
        Icon.SpriteName = sign;
    }
}
