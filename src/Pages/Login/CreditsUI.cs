using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Login;

/// <summary>Whose work the game is made with, and under which licences.</summary>
public sealed class CreditsUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public Label Notice;

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        Notice.Text = AssetBundleManager.LoadAsset<string>("fonts", "NOTICE.txt") ?? "";
    }
}
