using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Creates effects in the world from their paths, for scripts.</summary>
public static class WorldSfxHelper
{
    public const string SFX_BANQUET = "WorldSfx/effect_fireworks_jiuyan_pfb";

    public static Node? CreateSfx(string path) => Effects.Make(path)?.Node;
}
