using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// The materials that draw the pictures of a sprite sheet: for both sides, for dead figures and for shadows. Size is that of the sheet in pixels.
/// </summary>
public sealed record SheetLooks(Vector2 Size, Material Mat, Material MatEnemy, Material MatDead, Material MatDeadEnemy, Material MatShadow)
{
    public Material characterMaterial(bool isPlayer, bool isAlive) => (isPlayer, isAlive) switch
    {
        (true, true) => Mat,
        (false, true) => MatEnemy,
        (true, false) => MatDead,
        (false, false) => MatDeadEnemy,
    };
}
