using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// The materials that draw the figures of a sprite sheet. The player's figures and the enemy's have different materials, and so do living and dead
/// figures. Shadows have their own material.
/// </summary>
/// <param name="Size">Width and height of the sprite sheet in pixels.</param>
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
