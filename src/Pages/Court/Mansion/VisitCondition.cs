using Hufu.Engine;

namespace Hufu.Pages.Court;

/// <summary>One condition for visiting a hero, shown as a line on the hero's card.</summary>
public sealed class VisitCondition : Component
{
    public Label Label;
    public Sprite Sprite;

    public void Show(string words, bool isMet, string color, bool isMarked)
    {
        Node.Active = true;
        Label.Text = $"{color}{words}[-]";
        Sprite.SpriteName = isMet ? "HeroInfo_OkIcon" : "HeroInfo_NoIcon";
        Sprite.Node.Active = isMarked;
    }
}
