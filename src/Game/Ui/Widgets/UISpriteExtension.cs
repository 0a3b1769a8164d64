using Hufu.Engine;

namespace Hufu.Game.Ui;

public static class UISpriteExtension
{
    /// <summary>Shows the sprite with the given name. If the name is empty or null, hides the widget.</summary>
    public static void SetSprite(this Sprite sprite, string? spriteName)
    {
        sprite.Enabled = !string.IsNullOrEmpty(spriteName);
        if (sprite.Enabled)
            sprite.SpriteName = spriteName!;
    }
}
