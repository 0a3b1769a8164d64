using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Helps to inspect new sprite sheets. It loops the first clip of every sprite figure below a node, and can move a camera around them.
/// </summary>
public sealed class Play2dCharacterAnim : Component
{
    public Camera RenderCamera;
    public Node CharacterRoot;

    /// <summary>The center of the camera's movement; null for the origin.</summary>
    public Node? CameraTarget;

    public bool IsRotate { get; set; }

    /// <summary>Degrees per second.</summary>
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
