using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>
/// Shows whether a guild post has a certain right, for example the right to invite members. A click turns the right on or off, unless the right is
/// fixed. The change is saved when the player presses the page's OK button.
/// </summary>
public sealed class GuildrightShowGroup : Component
{
    public Sprite Bg;
    public Node Yes;
    public Node NO;

    public bool Value
    {
        get;
        set
        {
            field = value;
            Yes.Active = value;
            NO.Active = !value;
        }
    }

    public void Init(bool canChange)
    {
        Bg.Node.Active = canChange;
        Events.Of(Bg).Click.Set(() => Value = !Value);
    }
}
