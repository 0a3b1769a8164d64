using Hufu.Engine;

namespace Hufu.Pages.Wars;

/// <summary>A chest that opens at a certain number of stars.</summary>
public sealed class StarChest : Component
{
    public Sprite Box;
    public Node Light;
    public Label Number;

    public void Show(int needed, bool isEarned, bool isTaken)
    {
        Number.Text = $"{needed}";
        Light.Active = isEarned && !isTaken;
        var full = isEarned ? "Active_BoxAward" : "Active_BoxClose";
        Box.SpriteName = isTaken ? "Active_BoxOpen" : full;
    }
}
