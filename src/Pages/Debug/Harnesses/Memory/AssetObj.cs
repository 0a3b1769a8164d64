using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>A scene component that references a texture directly.</summary>
public sealed class AssetObj : Component
{
    public Texture? tex;
}
