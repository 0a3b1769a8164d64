using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Lets scripts create an effect in the world from the effect's path.</summary>
public static class WorldSfxHelper
{
    public const string SFX_BANQUET = "WorldSfx/effect_fireworks_jiuyan_pfb";

    public static Node? CreateSfx(string path) => Effects.Make(path)?.Node;
}
