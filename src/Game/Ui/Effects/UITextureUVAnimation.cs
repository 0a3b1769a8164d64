using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Scrolls a picture endlessly within its frame.</summary>
public sealed class UITextureUVAnimation : Component
{
    public Image? BaseTexture;

    /// <summary>Fractions of the picture per second.</summary>
    public Vector2 AnimationSpeed { get; set; }

    protected override void OnUpdate()
    {
        if (BaseTexture is not { } image)
            return;
        image.Uv = image.Uv.Moved(AnimationSpeed * Time.Delta);
    }
}
