using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Shows a large picture that is only kept in memory while it is visible. Until it is loaded, a small copy is shown.</summary>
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
