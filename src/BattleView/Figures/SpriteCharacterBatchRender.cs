using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Draws all sprite figures below its node and their shadows, with one draw call per material.</summary>
public sealed class SpriteCharacterBatchRender() : Renderer(Material.Solid)
{
    /// <summary>
    /// Figures are drawn up to this distance from the center of the screen, in halves of the screen. Above 1, because a figure can be partly visible
    /// while its position is outside.
    /// </summary>
    private const float Margin = 1.3f;

    private const float ShadowLength = 0.8f;
    private const int FiguresOfAKind = 256;

    private static readonly Comparison<SpriteCharacter> nearestFirst = static (one, other) => one.Depth.CompareTo(other.Depth);

    private readonly List<SpriteCharacter> characters = [];
    private readonly Dictionary<Material, QuadBatch> drawCalls = [];
    private readonly HashSet<SheetLooks> sheets = new(ReferenceEqualityComparer.Instance);

    /// <summary>Half the side length of the square around the camera in which figures are drawn.</summary>
    public float VisibleDistance { get; set; } = 1500;

    /// <summary>Half the side length of the square in which figures have shadows.</summary>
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

    /// <summary>
    /// Sorts the nearest figures to the front. In a crowd, half of each figure is hidden, and hidden parts cost little if they are drawn last.
    /// </summary>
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

        // The part of the picture in front of the feet would be below the ground. Moving the picture closer to the camera and scaling it down looks
        // the same and avoids this.
        var sunk = MathF.Max(0, half.Y - offset.Y) * up.Y + 0.2f;
        var kept = 1 - MathF.Min(0.5f, sunk / MathF.Max(1, eye.Y - position.Y));
        var middle = position + right * offset.X + up * offset.Y;
        drawCalls[frame.Looks.characterMaterial(character.IsPlayer, character.IsAlive)]
            .Add(eye + (middle - eye) * kept, right * (half.X * kept), up * (half.Y * kept), frame.Uv, color);
        if (!character.HasShadow || !inOffsetArea(position - eye, DistanceSkipShadow))
            return;

        // The shadow is the outline of the figure, projected onto the ground along the sunlight. It always points a little away from the camera,
        // because it could otherwise shrink to a line.
        var sun = WorldLight.Current.ToSun;
        var lying = -(sun with { Y = 0 }) / sun.Y * ShadowLength;
        var away = Vector3.Cross(right, Vector3.UnitY);
        lying += away * MathF.Max(0, ShadowLength / 2 - Vector3.Dot(lying, away));
        drawCalls[frame.Looks.MatShadow].Add((position with { Y = 0 }) + right * offset.X + lying * offset.Y, right * half.X, lying * half.Y, frame.Uv, color);
    }

    /// <summary>
    /// Creates the batches of a sprite sheet. This includes the one for the dead, so that the first death in a fight allocates nothing.
    /// </summary>
    private void AddDrawCalls(SheetLooks looks)
    {
        foreach (var material in (ReadOnlySpan<Material>)[looks.Mat, looks.MatEnemy, looks.MatDead, looks.MatDeadEnemy, looks.MatShadow])
        {
            if (drawCalls.TryAdd(material, new QuadBatch(material)))
                drawCalls[material].Reserve(FiguresOfAKind);
        }
    }
}
