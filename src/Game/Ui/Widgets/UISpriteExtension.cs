using Hufu.Engine;

namespace Hufu.Game.Ui;

public static class UISpriteExtension
{
    /// <summary>Shows the picture of that name; without a name the sprite is switched off and keeps the one it had.</summary>
    public static void SetSprite(this Sprite sprite, string? spriteName)
    {
        sprite.Enabled = !string.IsNullOrEmpty(spriteName);
        if (sprite.Enabled)
            sprite.SpriteName = spriteName!;
    }
}
