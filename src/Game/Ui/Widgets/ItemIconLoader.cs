using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>Brings an item's icon into the image of its node beside the game. Only the icon that was asked for last arrives.</summary>
public sealed class ItemIconLoader : Component
{
    private AssetBundleLoadAssetRequest<Texture>? request;
    private Texture? loaded;
    private string icon = "";

    /// <param name="keepsOld">The picture that is there stays until the new one comes.</param>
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

    /// <summary>The image shows something else from now on.</summary>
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
