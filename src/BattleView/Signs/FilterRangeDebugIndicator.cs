using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Helps to debug skills: it shows for a few seconds where a skill has searched for targets. The circle is green if the skill searched inside it, and
/// red if it searched outside.
/// </summary>
public sealed class FilterRangeDebugIndicator : Component
{
    private const double SecondsShown = 3;
    private const int Corners = 48;
    private const float GroundAlpha = 0.05f;
    private const float RimAlpha = 0.7f;
    private const float RimWidth = 0.03f;

    /// <summary>Height of the circle above the ground, so that the ground and shadows don't cover it.</summary>
    private const float Height = 0.5f;

    private static readonly Mesh ground = Ring(inner: 0);
    private static readonly Mesh rim = Ring(inner: 0.5f - RimWidth);

    private static Node? sParent;

    private double startTime;

    /// <summary>Whether the circles that show the search ranges of skills are visible.</summary>
    public static bool globalEnabled
    {
        get;
        set
        {
            field = value;
            sParent.Alive()?.Active = value;
        }
    } = true;

    public static void Show(bool isExclude, Vector3 position, float range)
    {
        sParent = sParent.Alive() ?? new Node("__FilterRangeDebugIndicators") { Active = globalEnabled };
        new Node("Range", sParent).Add<FilterRangeDebugIndicator>().Init(isExclude, position, range);
    }

    public void Init(bool isExclude, Vector3 position, float range)
    {
        startTime = Time.Now;
        Node.Position = position + Vector3.UnitY * Height;
        Node.LocalScale = new Vector3(2 * range);
        var (red, green) = isExclude ? (1, 0) : (0, 1);
        Draw(ground, new Vector4(red, green, 0, GroundAlpha));
        Draw(rim, new Vector4(red, green, 0, RimAlpha));
    }

    protected override void OnUpdate()
    {
        if (Time.Now - startTime > SecondsShown)
            Node.Destroy();
    }

    /// <summary>Creates the mesh of a flat ring with an outer diameter of 1.</summary>
    /// <param name="inner">Inner radius; 0 for a full circle.</param>
    private static Mesh Ring(float inner)
    {
        var places = Enumerable.Range(0, Corners).Select(static corner => corner * MathF.Tau / Corners).Select(static turn => new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn))).ToArray();
        return new Mesh
        {
            Positions = [.. places.Select(way => way * inner), .. places.Select(static way => way * 0.5f)],
            Uvs = new Vector3[2 * Corners],
            Colors = [.. Enumerable.Repeat(Color.White.Packed, 2 * Corners)],
            Indices = [.. Enumerable.Range(0, Corners).SelectMany(static corner =>
            {
                var next = (corner + 1) % Corners;
                return (int[])[corner, next, corner + Corners, next, next + Corners, corner + Corners];
            })],
        };
    }

    private void Draw(Mesh mesh, Vector4 color)
    {
        var look = new Material("Custom/Unlit");
        look.Set("_TintColor", color);
        new Node("Look", Node).Add(new MeshRenderer { Mesh = mesh, Material = look, CastsShadow = false });
    }
}
