using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>A condition for studying a technology. If it isn't met, a button leads to a page that helps the player to meet it.</summary>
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
