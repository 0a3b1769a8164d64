using System.Numerics;

namespace Hufu.BattleView;

/// <summary>
/// A figure that is drawn as a flat picture by the batch renderer on a parent node. The picture depends on the current clip and on the side from
/// which the camera sees the figure.
/// </summary>
public sealed class SpriteCharacter : AnimationControllerBase
{
    private VertexAnimListData clips;
    private SpriteCharacterAnimationData pictures;
    private SpriteCharacterBatchRender? batch;
    private AnimationData? clip;

    /// <summary>The kind of figure, which is the name of its folder under "Character2d".</summary>
    public string CharacterName { get; set; } = "";

    public int FPS { get; set; } = 30;

    /// <summary>World units per pixel of the sprite sheet.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Whether the figure loops <see cref="AutoPlayAnimName"/> on its own, starting at a random position.</summary>
    public bool AutoPlay { get; set; }

    public string AutoPlayAnimName { get; set; } = "idle";

    /// <summary>Whether the figure is in a battle. Figures outside of battles have no materials for the dead.</summary>
    public bool IsBattle { get; set; } = true;

    public bool IsPlayer { get; set; }

    public bool IsAlive { get; set; } = true;

    public bool HasShadow { get; set; } = true;

    /// <summary>How white the figure is after a hit, from 0 to 1.</summary>
    public float Flash { get; set; }

    /// <summary>The picture that was drawn last.</summary>
    public FrameData? FrameData { get; private set; }

    public override IReadOnlyList<string> AnimNameList => clips.AnimNames;

    public override bool isLoadingDone => pictures.IsLoaded;

    /// <summary>Distance in front of the camera that is currently drawing.</summary>
    internal float Depth { get; set; }

    /// <summary>Returns the side from which the camera sees a figure, in whole degrees: 0 from the front, 90 from its left.</summary>
    public static int calcualteAngleB(Vector3 forward, Vector3 toCamera)
    {
        var radians = MathF.Atan2(forward.X * toCamera.Z - forward.Z * toCamera.X, forward.X * toCamera.X + forward.Z * toCamera.Z);
        return ((int)MathF.Round(float.RadiansToDegrees(radians)) + 360) % 360;
    }

    /// <summary>Selects the picture for a camera. If there is none for the current frame, the last picture is kept.</summary>
    internal FrameData? updateCharacterFrame(Vector3 toCamera)
    {
        if (clip != null && pictures.LatestIn(clip, clip.FrameAt(Progress)) is { } sides)
            FrameData = SpriteCharacterAnimationData.selectFrameData(sides, calcualteAngleB(Vector3.Transform(Vector3.UnitZ, Node.Rotation), toCamera));
        return FrameData;
    }

    protected override float LengthOf(string name) => clips.Anims.TryGetValue(name, out var found) ? found.NumFrame / (float)FPS : 0;

    protected override void ChangeClip() => clip = clips.Anims[AnimName];

    /// <summary>Nothing to do here, because the picture is selected when a camera draws the figure.</summary>
    protected override void ShowProgress()
    {
    }

    protected override void OnWake()
    {
        pictures = FigureResources.Instance.getSpriteCharacterAnimationData(CharacterName, IsBattle);
        clips = FigureResources.Instance.getSpriteCharacterAnimationListData(CharacterName);
        if (AutoPlay)
            play(AutoPlayAnimName, isLoop: true, startTime: -1);
    }

    protected override void OnEnable() => RefreshBatchRender(Node.GetInParents<SpriteCharacterBatchRender>());

    protected override void OnDisable() => RefreshBatchRender(null);

    protected override void ParentChanged() => RefreshBatchRender(IsRunning ? Node.GetInParents<SpriteCharacterBatchRender>() : null);

    private void RefreshBatchRender(SpriteCharacterBatchRender? next)
    {
        batch?.remove(this);
        batch = next;
        batch?.add(this);
    }
}
