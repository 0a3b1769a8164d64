using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>Provides the sprites for effects, markers, bars and numbers in a battle, and creates the batches that draw them.</summary>
internal sealed class Marks
{
    private readonly Texture sheet = ResourceManager.getTexture("BattleSfx/marks") ?? throw new InvalidDataException("The content lacks the marks of battles. Build it anew.");
    private readonly Atlas atlas;

    public Marks() => atlas = Atlas.Read("marks", ResourceManager.getResource<string>("BattleSfx/marks_table")!, _ => sheet);

    public Rect this[string name] => atlas.Find(name)?.Uv ?? throw new FormatException($"There is no mark '{name}'.");

    /// <summary>Returns the vertex color for a sprite.</summary>
    /// <param name="light">0 for a normal sprite, which covers the background. 1 for a glow, which makes the background brighter. Values in between
    /// mix both effects.</param>
    public static uint Tint(Color color, float alpha = 1, float light = 0)
    {
        alpha *= color.A;
        return new Color(color.R * alpha, color.G * alpha, color.B * alpha, alpha * (1 - light)).Packed;
    }

    /// <summary>Creates a batch for sprites on the ground. They are drawn behind the figures.</summary>
    public QuadBatch OnGround() => Batch("Battle/Ground Marks");

    /// <summary>Creates a batch for sprites in the air. They are drawn in front of the figures.</summary>
    public QuadBatch InAir() => Batch("Battle/Marks");

    public void Prepare() => sheet.Prepare();

    private QuadBatch Batch(string shader)
    {
        var batch = new QuadBatch(new Material(shader) { MainTexture = sheet });
        batch.Reserve(2048);
        return batch;
    }
}
