using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>Shows whether a post has a right. A click changes this. If the right is fixed, there is no background to click.</summary>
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
