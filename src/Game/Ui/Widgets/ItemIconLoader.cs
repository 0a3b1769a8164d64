using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>
/// Loads item icons in the background, and shows them in the image on the same node. If another icon is requested before the first one is loaded,
/// only the last one is shown.
/// </summary>
public sealed class ItemIconLoader : Component
{
    private AssetBundleLoadAssetRequest<Texture>? request;
    private Texture? loaded;
    private string icon = "";

    /// <summary>Loads an item's icon and shows it in the image.</summary>
    /// <param name="keepsOld">Whether the image keeps its current picture until the icon is loaded. Otherwise it is empty until then.</param>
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

    /// <summary>Cancels loading. Call this before the image shows something other than an item.</summary>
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
