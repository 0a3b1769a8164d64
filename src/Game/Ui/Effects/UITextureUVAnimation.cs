using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Lets a picture run through its frame without end.</summary>
public sealed class UITextureUVAnimation : Component
{
    public Image? BaseTexture;

    /// <summary>Shares of the picture a second.</summary>
    public Vector2 AnimationSpeed { get; set; }

    protected override void OnUpdate()
    {
        if (BaseTexture is not { } image)
            return;
        image.Uv = image.Uv.Moved(AnimationSpeed * Time.Delta);
    }
}
