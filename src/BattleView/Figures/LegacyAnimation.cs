using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>A figure that is a model with clips of its own, as heroes are. Its materials are its own too: it fades and glows alone.</summary>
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
            // It fades as a grain of holes: with ink lines around each of them it would turn black instead.
            if (value < 1 && base.Alpha == 1)
            {
                body.OwnMesh.Colors = Array.ConvertAll(body.OwnMesh.Colors, static color => color | 0xFF000000);
                body.OwnMesh.Changed();
            }

            body.OwnMaterial.Set("_Alpha", base.Alpha = value);
        }
    }

    /// <summary>Puts a model under a node. Its shadow is drawn by the stage: one in the shadow picture would have the land drawn anew in each frame.</summary>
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

    /// <summary>Gives it a rim of so many pixels; 0 takes it away.</summary>
    public void SetOutline(float width, Color color)
    {
        body.OwnMaterial.Set("_OutlineWidth", width);
        body.OwnMaterial.Set("_OutlineColor", color);
    }

    /// <summary>A model's clip always begins at its start.</summary>
    public override void play(string name, bool isLoop, float startTime = 0) => base.play(name, isLoop);

    protected override float LengthOf(string name) => clips.LengthOf(name);

    protected override void ChangeClip() => clips.Play(AnimName, speed: 0);

    protected override void ShowProgress()
    {
        clips.Time = Progress * LengthOf(AnimName);
        clips.Sample();
    }
}
