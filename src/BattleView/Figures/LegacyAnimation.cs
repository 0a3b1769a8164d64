using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// An animated figure with a 3D model, such as a hero. Unlike soldiers, each of these figures has its own material, so that it can fade out and have
/// an outline on its own.
/// </summary>
public sealed class LegacyAnimation : AnimationControllerBase
{
    private static readonly Material look = new("World/Hero");

    private ClipPlayer clips;
    private MeshRenderer body;

    public override IReadOnlyList<string> AnimNameList => field ??= clips.Clips.ConvertAll(static clip => clip.Name);

    public override float Alpha
    {
        set
        {
            // Remove the dark outlines before the model fades out. A fading model is drawn with many small gaps, and each gap would get an outline.
            // The alpha of the vertex colors controls the outlines, not the model's opacity. The value 255 means that there are no outlines.
            if (value < 1 && base.Alpha == 1)
            {
                body.OwnMesh.Colors = Array.ConvertAll(body.OwnMesh.Colors, static color => color | 0xFF000000);
                body.OwnMesh.Changed();
            }

            body.OwnMaterial.Set("_Alpha", base.Alpha = value);
        }
    }

    public static LegacyAnimation Place(Model model, Node parent, bool isEnemy)
    {
        var node = model.Place(parent);
        node.Name = "AnimSoldier";
        var body = node.Get<MeshRenderer>()!;
        body.Material = look;

        // Don't let the figure cast a shadow. The figure moves, so all shadows would have to be drawn again in every frame. That would be slow.
        body.CastsShadow = false;
        if (isEnemy)
            body.OwnMesh.Colors = Array.ConvertAll(model.Mesh.Colors, FigureResources.Instance.EnemyColors.Of);
        return node.Add(new LegacyAnimation { clips = node.Get<ClipPlayer>()!, body = body });
    }

    /// <summary>Sets the outline of the figure. Its width is in pixels; 0 removes the outline.</summary>
    public void SetOutline(float width, Color color)
    {
        body.OwnMaterial.Set("_OutlineWidth", width);
        body.OwnMaterial.Set("_OutlineColor", color);
    }

    /// <summary>Plays a clip from its beginning. <paramref name="startTime"/> is ignored.</summary>
    public override void play(string name, bool isLoop, float startTime = 0) => base.play(name, isLoop);

    protected override float LengthOf(string name) => clips.LengthOf(name);

    protected override void ChangeClip() => clips.Play(AnimName, speed: 0);

    protected override void ShowProgress()
    {
        clips.Time = Progress * LengthOf(AnimName);
        clips.Sample();
    }
}
