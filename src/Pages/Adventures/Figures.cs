using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Adventures;

internal static class Figures
{
    /// <summary>Sets the image to the full painting of a person.</summary>
    public static void ShowFigure(this Image image, int paintId) => image.Texture = ResourceManager.getTexture(ResourceManager.getPaintAssetPath(paintId));
}
