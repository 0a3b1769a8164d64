using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>Whether something that a technology takes is met, and the way to it.</summary>
public sealed class GuildTechConditionItem : Component
{
    public Label Desc;
    public Node AchieveGo;
    public Node NotAchieveGo;
    public Button GotoButton;

    public void Init(GuildTechConditionWrapper data, Action go)
    {
        Desc.Text = data.Desc;
        AchieveGo.Active = data.Achieve;
        NotAchieveGo.Active = !data.Achieve;
        GotoButton.Node.Active = !data.Achieve && !data.NotShowGetWay;
        GotoButton.Click.Set(go);
    }
}
