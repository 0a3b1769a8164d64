using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Duel;

/// <summary>
/// Moves the camera through the planned shots of the current act. When a blow lands, the camera shakes. When a hero falls, the camera turns to that
/// hero.
/// </summary>
public sealed class CameraAnimator : Component
{
    private const int Aim = 3;
    private const int Lens = 6;
    private const float CalmingPerSecond = 6;
    private const float FollowingPerSecond = 5;

    private static readonly Vector3 trembling = new(47, 61, 53);

    private Vector3 eye;
    private Vector3 aim;
    private float shake;

    public SceneAnimator? Scene { get; set; }

    /// <summary>The defeated hero. While this is set, the camera stays in its place and turns towards this hero.</summary>
    public Node? FollowCamera { get; set; }

    public void Shake(float units) => shake = units;

    protected override void OnLateUpdate()
    {
        if (FollowCamera.Alive() is { } fallen)
            aim = Vector3.Lerp(aim, fallen.Position, MathF.Min(1, FollowingPerSecond * Time.Delta));
        else if (Scene?.Act is { } act)
            Film(Scene, act);

        shake *= MathF.Exp(-CalmingPerSecond * Time.Delta);
        var jolt = Vector3.Sin(trembling * (float)Time.Now) * shake;
        Node.Position = eye + jolt;
        Node.Rotation = Turns.Towards(aim - eye);
    }

    private void Film(SceneAnimator scene, Staging.Act act)
    {
        var next = 1;
        while (next < act.Shots.Length && act.Shots[next].At <= scene.Seconds)
            next++;
        var shot = act.Shots[next - 1];
        var end = next < act.Shots.Length ? act.Shots[next].At : act.Seconds;
        var share = Easing.InOutQuad.At(Math.Clamp((scene.Seconds - shot.At) / (end - shot.At), 0, 1));
        var origin = shot.On switch { "Left" => scene.LeftHeroRoot, "Right" => scene.RightHeroRoot, _ => scene.Node };
        eye = Point(0);
        aim = Point(Aim);
        Node.Get<Camera>()!.FieldOfView = float.Lerp(shot.From[Lens], shot.To[Lens], share);

        Vector3 Point(int first) => origin.ToWorld(Vector3.Lerp(new Vector3(shot.From.AsSpan(first)), new Vector3(shot.To.AsSpan(first)), share));
    }
}
