using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Camp;

/// <summary>
/// A close view of the camp's resource area: the farmland, the lumber yard, the quarry and the mine. The panel covers the main screen.
/// </summary>
public sealed class CampResourcePanel : Component
{
    /// <summary>The panel's depth: above the main screen, below all dialogs.</summary>
    internal const int PANEL_DEPTH = 180;

    public Node CloseButton;

    /// <summary>The painted path at the edge of the picture. A tap on it leads back to the camp's yard.</summary>
    public Node ColliderButton;

    public Image Background;
    public Node ResourcePanelNode;
    public Node CampUINode;

    /// <summary>
    /// Contains the currencies, the builders and the action bar. This node belongs to the camp page, but moves to this panel while the panel is open.
    /// </summary>
    public Node ChangePos;

    public Node CampObj;
    public Node ResourceObj;

    public void Init_OnClick()
    {
        Events.Of(CloseButton).Click.Set(OnClickCloseButton);
        Events.Of(ColliderButton).Click.Set(OnClickCloseButton);
    }

    public void InitInfo()
    {
        Node.Get<Panel>()!.Depth = PANEL_DEPTH + 1;
        ChangePos.SetParent(ResourcePanelNode);
        CampObj.Active = false;
        ResourceObj.ShowAnew();
        this.ShowGuide(Guide.DATA_CAMP_RESOURCE_PANEL_CLOSE_BUTTON, CloseButton);
        this.TellGuide(Guide.EVENT_CAMP_SHOW_RESOURCE_PANEL_SHOW_END);
    }

    public void OnClickCloseButton()
    {
        this.TellGuide(Guide.EVENT_CAMP_CLOSE_RESOURCE_PANEL);
        ChangePos.SetParent(CampUINode);
        Node.Active = false;
        CampObj.Active = true;
        ResourceObj.Active = false;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CAMP_RESOURCE_PANEL_CLOSE);
    }
}
