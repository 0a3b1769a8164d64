using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// A figure with its own model and clips, such as a hero. It also has its own materials, so that it can fade and glow independently.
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
            // The figure fades out by getting more and more holes. Ink lines around each hole would make it black, so they are removed.
            if (value < 1 && base.Alpha == 1)
            {
                body.OwnMesh.Colors = Array.ConvertAll(body.OwnMesh.Colors, static color => color | 0xFF000000);
                body.OwnMesh.Changed();
            }

            body.OwnMaterial.Set("_Alpha", base.Alpha = value);
        }
    }

    /// <summary>
    /// Adds a model below a node. The stage draws its shadow, because a moving figure in the shadow map would force the land to be redrawn in every
    /// frame.
    /// </summary>
    public static LegacyAnimation Place(Model model, Node parent, bool isEnemy)
    {
        var node = model.Place(parent);
        node.Name = "AnimSoldier";
        var body = node.Get<MeshRenderer>()!;
        body.Material = look;
        body.CastsShadow = false;
        if (isEnemy)
            body.OwnMesh.Colors = Array.ConvertAll(model.Mesh.Colors, FigureResources.Instance.EnemyColors.Of);
        return node.Add(new LegacyAnimation { clips = node.Get<ClipPlayer>()!, body = body });
    }

    /// <summary>Sets the width of the outline in pixels; 0 removes it.</summary>
    public void SetOutline(float width, Color color)
    {
        body.OwnMaterial.Set("_OutlineWidth", width);
        body.OwnMaterial.Set("_OutlineColor", color);
    }

    /// <summary>Plays a clip, always from its start.</summary>
    public override void play(string name, bool isLoop, float startTime = 0) => base.play(name, isLoop);

    protected override float LengthOf(string name) => clips.LengthOf(name);

    protected override void ChangeClip() => clips.Play(AnimName, speed: 0);

    protected override void ShowProgress()
    {
        clips.Time = Progress * LengthOf(AnimName);
        clips.Sample();
    }
}
