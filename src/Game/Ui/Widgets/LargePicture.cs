using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>
/// Shows a picture that is too large to stay in memory. It is only loaded while it is visible, and a small copy is shown until loading is done.
/// </summary>
public sealed class LargePicture : Component
{
    private AssetBundleLoadAssetRequest<Texture>? request;

    public string Picture { get; set; } = "";

    public string SmallCopy { get; set; } = "";

    protected override void OnEnable()
    {
        Node.Get<Image>()!.Texture = ResourceManager.getTexture(SmallCopy);
        request = ResourceManager.getResourceAsync<Texture>(Picture);
    }

    protected override void OnDisable()
    {
        Node.Get<Image>()!.Texture = null;
        request = null;
    }

    protected override void OnLateUpdate()
    {
        if (request is not { IsDone: true })
            return;
        if (request.Asset is { } picture)
            Node.Get<Image>()!.Texture = picture;
        request = null;
    }
}
