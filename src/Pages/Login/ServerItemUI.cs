using Hufu.Engine;
using Hufu.Game.Platform;
using Hufu.Game.Startup;

namespace Hufu.Pages.Login;

/// <summary>A row for one server: its status, number and name, and the player's ruler there.</summary>
public sealed class ServerItemUI : Component
{
    public Label StatusLabel;
    public Label IdLabel;
    public Label NameLabel;
    public Label PlayerLabel;
    public Node HaveRoleMark;
    public Node RecommendMark;

    public void init(LoginData.ServerInfo info)
    {
        StatusLabel.Text = ServerLook.State(info.Status);
        IdLabel.Text = ServerLook.Number(info);
        NameLabel.Text = info.Name ?? "";
        PlayerLabel.Text = info.PlayerName ?? "";
        HaveRoleMark.Active = info.RoleId > 0;
        RecommendMark.Active = info.Recommend;
    }
}
