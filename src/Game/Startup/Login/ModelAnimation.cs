using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Startup;

/// <summary>
/// Shows the heroes of the login scene in layers. The layers shift when the player tilts the device or moves the mouse, which gives an impression of
/// depth.
/// </summary>
public sealed class ModelAnimation : GoSingleton<ModelAnimation>
{
    private const int Window = 10;
    private const float SteadyDegrees = 4;
    private const float RestShare = 0.025f;
    private const float FollowShare = 0.2f;
    private const float FullTilt = 0.35f;

    /// <summary>Distance that the nearest layer moves when the device is tilted by <see cref="FullTilt"/> or more.</summary>
    private const float Reach = 46;

    public Node SceneOneRoot;
    public Node SceneTwoRoot;
    public Node SceneThreeRoot;

    /// <summary>The layers, from the farthest to the nearest. They shift when the player tilts the device.</summary>
    public Node[] Layer;

    private readonly Queue<Vector3> samples = new(Window);
    private Vector3[] places = [];
    private Vector3? rest;
    private Vector2 shift;
    private bool isFilled;

    /// <summary>Adds all heroes in <see cref="LoginModelTable"/> to the scene. Later calls do nothing.</summary>
    public void Init()
    {
        if (isFilled)
            return;
        isFilled = true;
        foreach (var row in LoginModelTable.Instance)
        {
            if (RootOf(row.SceneId) is { } root)
                LoginHero2.LoadHero(row, root);
        }
    }

    protected override void _init() => places = [.. Layer.Select(static layer => layer.LocalPosition)];

    protected override void OnLateUpdate()
    {
        var pull = Pull();
        var steady = rest ??= pull;
        AddGravity(pull);
        if (GetIsChangeRange(pull))
            rest = Vector3.Lerp(steady, pull, RestShare);
        var tilt = Vector2.Clamp(new Vector2(pull.X - steady.X, pull.Y - steady.Y) / FullTilt, -Vector2.One, Vector2.One);
        if (Vector2.DistanceSquared(shift, tilt) < 1e-6f)
            return;
        shift = Vector2.Lerp(shift, tilt, FollowShare);
        for (var i = 0; i < Layer.Length; i++)
            Layer[i].LocalPosition = places[i] - new Vector3(shift * (Reach * (i + 1) / Layer.Length), 0);
    }

    /// <summary>Returns the direction of gravity relative to the device. With a mouse, its position simulates a tilt.</summary>
    private static Vector3 Pull() => UiInput.Mouse is { } mouse
        ? Vector3.Normalize(new Vector3(mouse.X / Screen.Width * FullTilt, mouse.Y / Screen.Height * FullTilt, -1))
        : Machine.Acceleration;

    private Node? RootOf(int sceneId) => sceneId switch
    {
        1 => SceneOneRoot,
        2 => SceneTwoRoot,
        3 => SceneThreeRoot,
        _ => null,
    };

    private void AddGravity(Vector3 pull)
    {
        if (samples.Count == Window)
            samples.Dequeue();
        samples.Enqueue(pull);
    }

    /// <summary>Returns whether the device has been held still for a while.</summary>
    private bool GetIsChangeRange(Vector3 pull)
    {
        var before = samples.Peek();
        var cosine = Vector3.Dot(before, pull) / Math.Max(before.Length() * pull.Length(), 1e-6f);
        return samples.Count == Window && cosine >= MathF.Cos(SteadyDegrees * MathF.PI / 180);
    }
}
