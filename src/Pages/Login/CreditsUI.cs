using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Login;

/// <summary>Shows the authors of the works used in the game, and their licences.</summary>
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
