using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>A right that a post has or not. Where it can be switched, it stands on a box that takes taps.</summary>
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
