using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Scrolls a picture endlessly within its widget.</summary>
public sealed class UITextureUVAnimation : Component
{
    public Image? BaseTexture;

    /// <summary>Scrolling speed along x and y. 1 means the whole width or height of the picture per second.</summary>
    public Vector2 AnimationSpeed { get; set; }

    protected override void OnUpdate()
    {
        if (BaseTexture is not { } image)
            return;
        image.Uv = image.Uv.Moved(AnimationSpeed * Time.Delta);
    }
}
