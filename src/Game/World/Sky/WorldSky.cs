using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Moves a few clouds and cranes above the land. When the camera has left one of them behind, it reappears ahead of the camera.</summary>
public sealed class WorldSky : Component
{
    private const int Clouds = 9;
    private const float CloudHeight = 200;
    private const float Wind = 4;

    /// <summary>
    /// Size of the square in which clouds and cranes fly. The center of the view is always the center of the square. Clouds and cranes that leave the
    /// square on one side reappear on the other side.
    /// </summary>
    private const float Period = 1500;

    private const int Cranes = 5;
    private const float CraneHeight = 95;
    private const float CraneSpeed = 26;
    private const float WingLength = 6;

    private static readonly Color white = Color.Parse("FBF7EA");
    private static readonly Color black = Color.Parse("2C3E46");

    private readonly Node[] clouds = new Node[Clouds];
    private readonly Material cloudLook = new("Custom/Unlit");
    private readonly Mesh wings = MakeWings();
    private Node flock;

    protected override void OnWake()
    {
        cloudLook.MainTexture = AssetBundleManager.LoadAsset<Texture>("world", "Cloud");
        var shape = new Mesh
        {
            Positions = [new(-70, -26, 0), new(-70, 26, 0), new(70, -26, 0), new(70, 26, 0)],
            Uvs = [new(0, 0, 0), new(0, 1, 0), new(1, 0, 0), new(1, 1, 0)],
            Colors = [.. Enumerable.Repeat(white.WithAlpha(0.85f).Packed, 4)],
            Indices = [0, 1, 2, 1, 3, 2],
        };
        for (var i = 0; i < Clouds; i++)
        {
            clouds[i] = new Node("Cloud", Node) { LocalScale = new Vector3(0.9f + i % 4 * 0.25f) };
            clouds[i].Add(new MeshRenderer { Mesh = shape, Material = cloudLook, CastsShadow = false });
        }

        flock = new Node("Cranes", Node) { LocalRotation = Turns.FromDegrees(new Vector3(0, 78, 0)), LocalScale = new Vector3(1.6f) };
        flock.Add(new MeshRenderer { Mesh = wings, Material = new Material("Custom/Unlit"), CastsShadow = false });
    }

    protected override void OnLateUpdate()
    {
        if (WorldCameraController.Instance is not { WorldCamera: { Forward.Y: < 0 } camera })
            return;
        var eye = camera.Node.Position;
        var forward = camera.Forward;
        var seen = eye - forward * (eye.Y / forward.Y);

        // Fade the clouds out when the camera comes close to their height.
        cloudLook.Set("_Color", Color.White.WithAlpha(Math.Clamp(eye.Y / CloudHeight - 2, 0, 1)));
        for (var i = 0; i < Clouds; i++)
        {
            clouds[i].Active = eye.Y > CloudHeight * 2;
            clouds[i].Rotation = camera.Node.Rotation;

            // The clouds form a grid of 3 x 3. The offsets make it look irregular.
            var (column, row) = (i % 3 + i / 3 * 0.37f, i / 3 + i % 3 * 0.29f);
            clouds[i].Position = Near(seen, new Vector3(column * Period / 3 + (float)Time.Now * Wind, CloudHeight + i * 4, row * Period / 3));
        }

        flock.Position = Near(seen, new Vector3((float)Time.Now * CraneSpeed, CraneHeight, 340 + (float)Time.Now * CraneSpeed * 0.2f));
        Flap((float)Time.Now);
    }

    /// <summary>Returns the new position of a cloud or flock. If the camera has left it behind, it reappears on the other side of the view.</summary>
    /// <param name="seen">The center of the view.</param>
    /// <param name="place">The position of the cloud or flock.</param>
    private static Vector3 Near(Vector3 seen, Vector3 place) => new(
        place.X + MathF.Round((seen.X - place.X) / Period) * Period,
        place.Y,
        place.Z + MathF.Round((seen.Z - place.Z) / Period) * Period);

    private static Mesh MakeWings()
    {
        var mesh = new Mesh { Positions = new Vector3[Cranes * 9], Colors = new uint[Cranes * 9], Indices = [.. Enumerable.Range(0, Cranes * 9)], KeepsIndices = true };
        for (var i = 0; i < mesh.Colors.Length; i++)
            mesh.Colors[i] = (i % 9 is 2 or 5 ? black : white).Packed;
        return mesh;
    }

    /// <summary>Moves the wings of the cranes, which fly in a V formation. Each crane consists of three triangles: two wings and a body.</summary>
    private void Flap(float time)
    {
        for (var i = 0; i < Cranes; i++)
        {
            var rank = (i + 1) / 2;
            var place = new Vector3((i % 2 == 0 ? 1 : -1) * rank * 12, rank % 2 * 2, -rank * 11);
            var (lift, spread) = MathF.SinCos(MathF.Sin(time * 5 + i * 1.7f) * 0.55f + 0.15f);
            var corners = wings.Positions.AsSpan(i * 9, 9);
            for (var side = 0; side < 2; side++)
            {
                corners[side * 3] = place + new Vector3(0, 0, 1.6f);
                corners[side * 3 + 1] = place + new Vector3(0, 0, -1.4f);
                corners[side * 3 + 2] = place + new Vector3((side * 2 - 1) * spread, lift, -0.15f) * WingLength;
            }

            corners[6] = place + new Vector3(0, 0, 5);
            corners[7] = place + new Vector3(0.7f, 0, -3.5f);
            corners[8] = place + new Vector3(-0.7f, 0, -3.5f);
        }

        wings.Changed();
    }
}
