using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>Shows whether the members with a certain guild post have a certain right. A click grants or removes the right.</summary>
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
