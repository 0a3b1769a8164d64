using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>
/// Loads an item's icon in the background into the image on the same node. If several icons are requested, only the last one is shown.
/// </summary>
public sealed class ItemIconLoader : Component
{
    private AssetBundleLoadAssetRequest<Texture>? request;
    private Texture? loaded;
    private string icon = "";

    /// <param name="keepsOld">Whether the current picture stays until the new one is loaded.</param>
    public static void Load(Image image, ItemPropData item, bool keepsOld = false)
    {
        var loader = image.Node.GetOrAdd<ItemIconLoader>();
        if (loader.icon == item.Icon && (loader.request != null || loader.loaded == image.Texture))
            return;
        if (!keepsOld)
            image.Texture = null;
        loader.icon = item.Icon;
        loader.request = ResourceManager.getResourceAsync<Texture>(Const.ResourcePath.PROP + item.Icon);
        loader.Enabled = true;
    }

    /// <summary>Cancels loading, because the image now shows something else.</summary>
    public static void Cancel(Image image)
    {
        if (image.Node.Get<ItemIconLoader>() is { } loader)
        {
            loader.request = null;
            loader.icon = "";
        }
    }

    protected override void OnLateUpdate()
    {
        if (request is { IsDone: false })
            return;
        if (request != null)
            Node.Get<Image>()!.Texture = loaded = request.Asset;
        request = null;
        Enabled = false;
    }
}
