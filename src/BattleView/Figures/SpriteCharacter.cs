using System.Numerics;

namespace Hufu.BattleView;

/// <summary>
/// A figure that is drawn as a flat picture from a sprite sheet. A parent node must have a <see cref="SpriteCharacterBatchRender"/>, which draws the
/// figure.
/// </summary>
public sealed class SpriteCharacter : AnimationControllerBase
{
    private VertexAnimListData clips;
    private SpriteCharacterAnimationData pictures;
    private SpriteCharacterBatchRender? batch;
    private AnimationData? clip;

    /// <summary>The kind of figure. This is the name of the folder below "Character2d" that contains its sprite sheets.</summary>
    public string CharacterName { get; set; } = "";

    public int FPS { get; set; } = 30;

    /// <summary>Size of a pixel of the sprite sheet, in world units.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Whether the figure starts to play <see cref="AutoPlayAnimName"/> as soon as it is created.</summary>
    public bool AutoPlay { get; set; }

    public string AutoPlayAnimName { get; set; } = "idle";

    /// <summary>Whether the figure is in a battle. Other figures, such as those on the map of a siege, are drawn with different materials.</summary>
    public bool IsBattle { get; set; } = true;

    public bool IsPlayer { get; set; }

    public bool IsAlive { get; set; } = true;

    public bool HasShadow { get; set; } = true;

    /// <summary>How brightly the figure flashes because it was hit, from 0 to 1.</summary>
    public float Flash { get; set; }

    /// <summary>The picture that was drawn last.</summary>
    public FrameData? FrameData { get; private set; }

    public override IReadOnlyList<string> AnimNameList => clips.AnimNames;

    public override bool isLoadingDone => pictures.IsLoaded;

    /// <summary>Used to sort the figures before they are drawn. Figures that are nearer to the camera have lower values.</summary>
    internal float Depth { get; set; }

    /// <summary>Returns the side from which a figure is seen, in degrees from 0 to 359: 0 from the front, 90 from the figure's left.</summary>
    /// <param name="forward">Direction in which the figure looks.</param>
    /// <param name="toCamera">Direction from the figure to the camera.</param>
    public static int calcualteAngleB(Vector3 forward, Vector3 toCamera)
    {
        var radians = MathF.Atan2(forward.X * toCamera.Z - forward.Z * toCamera.X, forward.X * toCamera.X + forward.Z * toCamera.Z);
        return ((int)MathF.Round(float.RadiansToDegrees(radians)) + 360) % 360;
    }

    /// <summary>Chooses the picture to draw, and returns it. If there is no picture for the current frame, returns the previous one.</summary>
    internal FrameData? updateCharacterFrame(Vector3 toCamera)
    {
        if (clip != null && pictures.LatestIn(clip, clip.FrameAt(Progress)) is { } sides)
            FrameData = SpriteCharacterAnimationData.selectFrameData(sides, calcualteAngleB(Vector3.Transform(Vector3.UnitZ, Node.Rotation), toCamera));
        return FrameData;
    }

    protected override float LengthOf(string name) => clips.Anims.TryGetValue(name, out var found) ? found.NumFrame / (float)FPS : 0;

    protected override void ChangeClip() => clip = clips.Anims[AnimName];

    /// <summary>Does nothing. The picture is only chosen when the figure is drawn, because it also depends on the camera.</summary>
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
