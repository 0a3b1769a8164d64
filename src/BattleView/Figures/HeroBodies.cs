using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Creates the 3D models of heroes by combining a body with a head. Heroes with the same weapon share a body. The head matches the hero's portrait.
/// </summary>
/// <remarks>Both models contain a hidden triangle that marks the neck. The head is placed so that the two triangles meet.</remarks>
internal sealed class HeroBodies
{
    private const uint NeckColor = 0x030201;
    private const uint AnyColor = 0xFFFFFF;

    private readonly Dictionary<(Model Body, Model Head), Model> wholes = [];

    /// <summary>Returns the combination of a body and a head. It is only created once and then reused.</summary>
    public Model With(Model body, Model head)
    {
        if (!wholes.TryGetValue((body, head), out var whole))
            wholes[(body, head)] = whole = Join(body, head);
        return whole;
    }

    private static Model Join(Model body, Model head)
    {
        var shoulders = body.Mesh;
        var crown = head.Mesh;
        var neck = NeckOf(body);
        Matrix4x4.Invert(Place(head.Frames[0], NeckOf(head)), out var fromHead);
        var frames = Array.ConvertAll(body.Frames, frame =>
        {
            var place = fromHead * Place(frame, neck);
            return (Vector3[])[.. frame, .. head.Frames[0].Select(corner => Vector3.Transform(corner, place))];
        });
        var first = shoulders.Positions.Length;
        return new Model
        {
            Mesh = new Mesh
            {
                Name = shoulders.Name,
                Positions = frames[0],
                Colors = [.. shoulders.Colors, .. crown.Colors],
                Normals = [.. shoulders.Normals, .. crown.Normals],
                Indices = [.. shoulders.Indices, .. crown.Indices.Select(corner => first + corner)],
                KeepsIndices = true,
            },
            Frames = frames,
            Clips = body.Clips,
        };
    }

    /// <summary>Returns the index of the first of the three vertices that form the neck.</summary>
    private static int NeckOf(Model model)
    {
        var neck = Array.FindIndex(model.Mesh.Colors, static color => (color & AnyColor) == NeckColor);
        return neck >= 0 ? neck : throw new InvalidDataException($"The model '{model.Mesh.Name}' has no neck.");
    }

    /// <summary>Returns a matrix with the position, direction and size of a model's neck.</summary>
    /// <param name="corners">Positions of the model's vertices.</param>
    /// <param name="neck">Index of the first of the three vertices that mark the neck.</param>
    private static Matrix4x4 Place(Vector3[] corners, int neck)
    {
        var origin = corners[neck];
        var right = corners[neck + 1] - origin;
        var up = corners[neck + 2] - origin;
        var ahead = Vector3.Cross(right, up) / right.Length();
        return new Matrix4x4(right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, ahead.X, ahead.Y, ahead.Z, 0, origin.X, origin.Y, origin.Z, 1);
    }
}
