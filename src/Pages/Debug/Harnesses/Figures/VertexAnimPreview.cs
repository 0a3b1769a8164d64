/*
 * Builds a grid of horsemen and lets a debug window control their animations and an orbiting
 * camera. OnStart creates the figures, the crowd player on their common root, and the camera.
 * Write only stores the chosen angles and distance in fields, and OnUpdate turns them into the
 * camera's position. The first figure can be played by name, while the crowd player handles all of
 * them, including the first.
 */
using System.Numerics;
using Hufu.BattleView;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Plays a selected animation on one figure or random animations on several, with a camera that can be moved around them.</summary>
[Harness("animations", "chosen and random soldier animations, with a camera that goes around them")]
public sealed class VertexAnimPreview : WindowHarness
{
    private const int Figures = 12;
    private const int PerRow = 4;
    private const float Apart = 16;
    private const float Size = 9;

    private Camera camera;
    private TestPlayRandomVertexAnimation crowd;
    private float _cameraDistance = 80;
    private float _cameraHeightAngle = 25;
    private float _cameraRotateAngle;
    private string _playAnimationName = "";
    private bool _isLoop;

    public VertexAnim Anim { get; set; }

    public Node Target { get; set; }

    protected override void OnStart()
    {
        var root = new Node("Crowd");
        for (var i = 0; i < Figures; i++)
        {
            // Four figures per row, centred on x: the columns are at -24, -8, 8 and 24. The
            // integer division gives the row, so z is 0, 16 or 32.
            var place = new Vector3((i % PerRow - (PerRow - 1) / 2f) * Apart, 0, i / PerRow * Apart);
            var anim = HarnessStage.AddHorseman(new Node("Horseman", root) { LocalPosition = place, LocalScale = new Vector3(Size) });
            // Keeps the first figure as the one that the "play" and "end" buttons control, unless
            // Anim was set before.
            Anim ??= anim;
        }

        Target = root;
        crowd = root.Add<TestPlayRandomVertexAnimation>();
        // This position is only a start; OnUpdate replaces it with the one from the angles and the
        // distance.
        camera = HarnessStage.AddCamera(new Vector3(0, 30, -80), Vector3.Zero);
    }

    protected override void OnUpdate()
    {
        var turn = float.DegreesToRadians(_cameraRotateAngle);
        var height = float.DegreesToRadians(_cameraHeightAngle);
        // A vector of length 1 from the target to the camera. With a turn of 0 and a height of 25
        // degrees it is about (0.91, 0.42, 0), so a distance of 80 puts the camera about 73 to the
        // side and 34 up.
        var way = new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn)) * MathF.Cos(height) + Vector3.UnitY * MathF.Sin(height);
        camera.Node.Position = Target.Position + way * _cameraDistance;
        camera.Node.Rotation = Turns.Towards(-way);
    }

    protected override void Write(DebugWindow window)
    {
        window.Text("Animation Preview");
        _isLoop = window.Toggle("loop", _isLoop);
        window.Row(2);
        if (window.Button("play"))
            Anim.play(_playAnimationName, _isLoop);
        if (window.Button("end"))
            Anim.stop();
        window.Text($"Select Animation: [{_playAnimationName}]");
        foreach (var name in Anim.AnimNameList)
        {
            // Only selects the name; the animation starts with "play".
            if (window.Button(name))
                _playAnimationName = name;
        }

        window.Row(2);
        if (window.Button("play all at random"))
            crowd.play();
        if (window.Button("stop all"))
            crowd.stop();
        window.Text("Camera Control");
        _cameraRotateAngle = Slide(window, "Rotate", _cameraRotateAngle, 0, 360);
        // Stops short of 90 degrees, where the horizontal part of the camera's direction would
        // vanish and the turn would have no effect.
        _cameraHeightAngle = Slide(window, "Height", _cameraHeightAngle, -89, 89);
        _cameraDistance = Slide(window, "Distance", _cameraDistance, 5, 100);
    }

    private static float Slide(DebugWindow window, string name, float value, float low, float high)
    {
        window.Row(2);
        window.Text(name);
        return window.Slider(value, low, high);
    }
}
