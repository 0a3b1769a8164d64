using Hufu.Engine;

namespace Hufu.Game.Ui;

public static class UISpriteExtension
{
    /// <summary>Shows the sprite with this name. Without a name, it is disabled and keeps its last picture.</summary>
    public static void SetSprite(this Sprite sprite, string? spriteName)
    {
        sprite.Enabled = !string.IsNullOrEmpty(spriteName);
        if (sprite.Enabled)
            sprite.SpriteName = spriteName!;
    }
}
