using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>
/// A resource point on the map. Teams can gather resources there. Some points belong to the player alone; countries compete for the others.
/// </summary>
public sealed class WorldResource : Component
{
    public bool IsPlayerResource { get; init; }

    public ulong ResourceId { get; init; }

    /// <summary>Id of the road that leads past the resource point.</summary>
    public int PathId { get; init; }

    public float PathPercent { get; init; }

    /// <summary>
    /// Asks the server for the teams at a resource point, and calls <paramref name="known"/> when the reply has arrived. If the point no longer
    /// exists, tells the player so instead.
    /// </summary>
    public static void AskForDetails(bool isOwn, ulong id, Action known)
    {
        var type = isOwn ? MessageId.ReqResourceDetailInfo : MessageId.ReqForceResourceDetailInfo;
        var notice = isOwn ? Player.OnResourceDetailChanged : WorldData.Instance.OnResourceDetailChanged;
        MenuHelper.AwaitModel(type, notice, told => told.Contains(id) || !IsOnMap(), _ =>
        {
            if (IsOnMap())
                known();
            else
                MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_FONT_SANS_RESOURCE_NO_FINT_TIP"));
        });
        if (isOwn)
            NetHelper.reqResourceDetailInfo(id);
        else
            NetHelper.reqForceResourceDetailInfo(id);

        bool IsOnMap() => isOwn ? Player.GetResourceByUid(id) != null : WorldData.Instance.GetResourceByUid(id) != null;
    }

    /// <param name="isOwn">Whether the resource point belongs to the player alone.</param>
    /// <param name="isFromList">Whether the player selected the resource point in the list of all points.</param>
    public static void ShowPage(bool isOwn, ulong id, bool isFromList)
    {
        if (isOwn)
            MenuManager.Instance.showPage(Const.Menu.PAGE_PLAYER_RESOURCE, id);
        else
            MenuManager.Instance.showPage(Const.Menu.PAGE_FORCE_RESOURCE, new MenuHelper.DataWrapper<ulong, bool>(id, isFromList));
    }

    /// <summary>Moves the camera to the resource point and opens its page.</summary>
    public void Click() => AskForDetails(IsPlayerResource, ResourceId, () =>
    {
        if (!IsDestroyed)
            WorldCameraController.Instance?.MoveToPosition(Node.Position, () => ShowPage(IsPlayerResource, ResourceId, isFromList: false));
    });
}
