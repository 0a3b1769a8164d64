/*
 * InitResource fills the card from a ListedResource, and Holder words who holds a shared point.
 * The list supplies the action that runs when the player picks the card, so the card itself knows
 * nothing of pages or the camera.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.World;

/// <summary>One card of the list of resource points.</summary>
public sealed class ResourceListResource : Component
{
    public Node Touch;
    public Image Painting;
    public Sprite Icon;
    public Label ResourceLevel;
    public Label ResourceTypeLabel;
    public Label ResourceState;
    public Label ResourceNumber;
    public Label ResourceDistance;
    public Button ResourceGoToButton;

    public ulong Uid { get; private set; }

    public bool IsWorldResource { get; private set; }

    /// <summary>
    /// Writes every label and handler on each call, so a card that showed another point before
    /// keeps nothing of it.
    /// </summary>
    internal void InitResource(ListedResource point, Action go)
    {
        Uid = point.Uid;
        IsWorldResource = !point.IsOwn;
        Painting.Texture = ResourcePainting.Of((ResourceType)point.Kind);
        Icon.SpriteName = ResourceIcons.Of((ResourceType)point.Kind);
        ResourceLevel.Text = HeroTexts.Number(point.Star);
        ResourceTypeLabel.Text = Util.GetResourceNameByType(point.Kind) + (point.IsOwn ? Util._T("LOC_UI_RESOURCELISTRESOURCE_PERSONAL") : "");
        ResourceLevel.Color = ResourceTypeLabel.Color = Const.GetItemNameColorByStar(point.Star);
        ResourceState.Text = point.IsOwn ? Util._T("LOC_RESOURCE_FOR_YOU") : Holder(point.Owner);
        ResourceNumber.Text = Util.GetNumber(point.Amount);
        // The travel time is the distance divided by the team speed, rounded up to whole seconds:
        // 10.2 becomes 11.
        var way = Util.ConvertSecondToString((int)MathF.Ceiling(point.Distance / Util.GetTeamMoveSpeed()));
        ResourceDistance.Text = Wording.Beside(Util.GetDistanceText(point.Distance), way);
        // An empty point hides this button, but a tap on the card itself still runs the same
        // action.
        ResourceGoToButton.Node.Active = point.Amount > 0;
        ResourceGoToButton.Click.Set(go);
        Events.Of(Touch).Click.Set(go);
    }

    /// <summary>
    /// The player's own force is checked before the table, so it gets its own wording. A force id
    /// without a row in the table, as for a point nobody holds, reads as not occupied.
    /// </summary>
    private static string Holder(int force)
    {
        if (force == Player.ForceId)
            return Util._T("LOC_UI_RESOURCELISTRESOURCE_FFORCE");
        return ForceForceTable.Instance.findById(force) is { } holder
            ? Util.Fill("LOC_UI_RESOURCELISTRESOURCE_OCCUPY", Util._T(holder.Name))
            : Util._T("LOC_UI_RESOURCELISTRESOURCE_NOT_OCCUPIED");
    }
}
