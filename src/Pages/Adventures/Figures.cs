using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Adventures;

/// <summary>People as the pages of adventures show them.</summary>
internal static class Figures
{
    /// <summary>The whole painting of a person, in the frame that the layout has set.</summary>
    public static void ShowFigure(this Image image, int paintId) => image.Texture = ResourceManager.getTexture(ResourceManager.getPaintAssetPath(paintId));
}
