using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Adventures;

internal static class Figures
{
    /// <summary>Shows the full painting of a person in the image.</summary>
    public static void ShowFigure(this Image image, int paintId) => image.Texture = ResourceManager.getTexture(ResourceManager.getPaintAssetPath(paintId));
}
