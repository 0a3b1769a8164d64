using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>The sprite sheet for effects, markers, bars and numbers, and the materials that draw it.</summary>
internal sealed class Marks
{
    private readonly Texture sheet = ResourceManager.getTexture("BattleSfx/marks") ?? throw new InvalidDataException("The content lacks the marks of battles. Build it anew.");
    private readonly Atlas atlas;

    public Marks() => atlas = Atlas.Read("marks", ResourceManager.getResource<string>("BattleSfx/marks_table")!, _ => sheet);

    public Rect this[string name] => atlas.Find(name)?.Uv ?? throw new FormatException($"There is no mark '{name}'.");

    /// <summary>
    /// Returns the color of a vertex. With <paramref name="light"/> at 1 it is added to the background, at 0 it covers the background.
    /// </summary>
    public static uint Tint(Color color, float alpha = 1, float light = 0)
    {
        alpha *= color.A;
        return new Color(color.R * alpha, color.G * alpha, color.B * alpha, alpha * (1 - light)).Packed;
    }

    /// <summary>Creates a batch that is drawn on the ground, below the figures.</summary>
    public QuadBatch OnGround() => Batch("Battle/Ground Marks");

    /// <summary>Creates a batch that is drawn above the figures.</summary>
    public QuadBatch InAir() => Batch("Battle/Marks");

    public void Prepare() => sheet.Prepare();

    private QuadBatch Batch(string shader)
    {
        var batch = new QuadBatch(new Material(shader) { MainTexture = sheet });
        batch.Reserve(2048);
        return batch;
    }
}
