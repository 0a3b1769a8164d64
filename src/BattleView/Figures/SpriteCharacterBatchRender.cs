using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Draws all <see cref="SpriteCharacter"/>s below its node, and their shadows. Figures with the same material are drawn in a single call.
/// </summary>
public sealed class SpriteCharacterBatchRender() : Renderer(Material.Solid)
{
    /// <summary>
    /// Maximum distance of a figure's feet from the center of the screen; figures farther away aren't drawn. 1 is the edge of the screen. The value
    /// is greater, because part of a figure can be visible while its feet aren't.
    /// </summary>
    private const float Margin = 1.3f;

    private const float ShadowLength = 0.8f;
    private const int FiguresOfAKind = 256;

    private static readonly Comparison<SpriteCharacter> nearestFirst = static (one, other) => one.Depth.CompareTo(other.Depth);

    private readonly List<SpriteCharacter> characters = [];
    private readonly Dictionary<Material, QuadBatch> drawCalls = [];
    private readonly HashSet<SheetLooks> sheets = new(ReferenceEqualityComparer.Instance);

    /// <summary>Figures are only drawn if their distance from the camera, along both x and z, is less than this.</summary>
    public float VisibleDistance { get; set; } = 1500;

    /// <summary>Figures only have a shadow if their distance from the camera, along both x and z, is less than this.</summary>
    public float DistanceSkipShadow { get; set; } = 800;

    internal void add(SpriteCharacter character) => characters.Add(character);

    internal void remove(SpriteCharacter character) => characters.Remove(character);

    protected override void Draw(Camera camera)
    {
        var eye = camera.Node.Position;
        var right = camera.Right;
        var up = camera.Up;
        var toScreen = camera.ViewProjection;
        Sort(camera.Forward);
        foreach (var character in characters)
        {
            var position = character.Node.Position;
            var seen = Vector4.Transform(position, toScreen);
            if (MathF.Max(MathF.Abs(seen.X), MathF.Abs(seen.Y)) < seen.W * Margin && inOffsetArea(position - eye, VisibleDistance)
                && character.updateCharacterFrame(eye - position) is { } frame)
            {
                Draw(character, frame, position, eye, right, up);
            }
        }

        foreach (var batch in drawCalls.Values)
            batch.Flush(camera);
    }

    /// <summary>Sorts the figures from near to far. This makes drawing faster, because hidden pixels are then skipped.</summary>
    private void Sort(Vector3 forward)
    {
        foreach (var character in characters)
            character.Depth = Vector3.Dot(character.Node.Position, forward);
        characters.Sort(nearestFirst);
    }

    private static bool inOffsetArea(Vector3 offset, float distance) => MathF.Abs(offset.X) < distance && MathF.Abs(offset.Z) < distance;

    private void Draw(SpriteCharacter character, FrameData frame, Vector3 position, Vector3 eye, Vector3 right, Vector3 up)
    {
        if (sheets.Add(frame.Looks))
            AddDrawCalls(frame.Looks);
        var half = frame.Area.Size / 2 * character.Scale;
        var offset = new Vector2(half.X - frame.Pivot.X * character.Scale, frame.Pivot.Y * character.Scale - half.Y);
        var color = new Color(1, 1 - character.Flash, 1, character.Alpha).Packed;

        // Move the picture towards the camera, so that the ground doesn't hide its lowest part. Shrink the picture by the same factor, so that it
        // looks as large as before.
        var sunk = MathF.Max(0, half.Y - offset.Y) * up.Y + 0.2f;
        var kept = 1 - MathF.Min(0.5f, sunk / MathF.Max(1, eye.Y - position.Y));
        var middle = position + right * offset.X + up * offset.Y;
        drawCalls[frame.Looks.characterMaterial(character.IsPlayer, character.IsAlive)]
            .Add(eye + (middle - eye) * kept, right * (half.X * kept), up * (half.Y * kept), frame.Uv, color);
        if (!character.HasShadow || !inOffsetArea(position - eye, DistanceSkipShadow))
            return;

        // Let the shadow always fall partly away from the camera. A shadow that falls exactly to the side would be drawn as a thin line.
        var sun = WorldLight.Current.ToSun;
        var lying = -(sun with { Y = 0 }) / sun.Y * ShadowLength;
        var away = Vector3.Cross(right, Vector3.UnitY);
        lying += away * MathF.Max(0, ShadowLength / 2 - Vector3.Dot(lying, away));
        drawCalls[frame.Looks.MatShadow].Add((position with { Y = 0 }) + right * offset.X + lying * offset.Y, right * half.X, lying * half.Y, frame.Uv, color);
    }

    /// <summary>Creates all batches for a sprite sheet at once, so that no memory is allocated later in the fight.</summary>
    private void AddDrawCalls(SheetLooks looks)
    {
        foreach (var material in (ReadOnlySpan<Material>)[looks.Mat, looks.MatEnemy, looks.MatDead, looks.MatDeadEnemy, looks.MatShadow])
        {
            if (drawCalls.TryAdd(material, new QuadBatch(material)))
                drawCalls[material].Reserve(FiguresOfAKind);
        }
    }
}
