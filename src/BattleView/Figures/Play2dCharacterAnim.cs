using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// A tool for checking new sprite sheets. It plays the first clip of all sprite figures below a node, and can move a camera in a circle around them.
/// </summary>
public sealed class Play2dCharacterAnim : Component
{
    public Camera RenderCamera;
    public Node CharacterRoot;

    /// <summary>The center of the circle on which the camera moves; null for the origin.</summary>
    public Node? CameraTarget;

    public bool IsRotate { get; set; }

    /// <summary>Speed at which the camera circles the figures, in degrees per second.</summary>
    public float RotateSpeed { get; set; } = 10;

    protected override void OnStart()
    {
        foreach (var character in CharacterRoot.AllBelow<SpriteCharacter>().Where(static character => character.AnimNameList.Count > 0))
            character.play(character.AnimNameList[0], isLoop: true);
    }

    protected override void OnUpdate()
    {
        if (!IsRotate)
            return;
        var eye = RenderCamera.Node;
        var middle = CameraTarget?.Position ?? Vector3.Zero;
        eye.Position = middle + Vector3.Transform(eye.Position - middle, Turns.FromDegrees(new Vector3(0, RotateSpeed * Time.Delta, 0)));
        eye.Rotation = Turns.Towards(middle - eye.Position);
    }
}
