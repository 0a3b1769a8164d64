using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>An object of the scene that holds a texture.</summary>
public sealed class AssetObj : Component
{
    public Texture? tex;
}
