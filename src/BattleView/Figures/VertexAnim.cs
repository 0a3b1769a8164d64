using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>
/// Animates a figure that consists of baked meshes, by setting the frame of each <see cref="VertexAnimMesh"/> on its node and below.
/// </summary>
public class VertexAnim : AnimationControllerBase
{
    private readonly List<VertexAnimMesh> meshes = [];
    private VertexAnimListData clips = new();

    /// <summary>Path of its clip list.</summary>
    public string AnimListData { get; set; } = "";

    public int FPS { get; set; } = 60;

    public string DefaultAnim { get; set; } = "";

    public bool PlayAutomatically { get; set; }

    public AnimationData? PlayingAnimData { get; private set; }

    public override IReadOnlyList<string> AnimNameList => clips.AnimNames;

    /// <summary>Plays a clip. If the same clip is already playing, it continues undisturbed.</summary>
    public override void play(string name, bool isLoop, float startTime = 0)
    {
        if (!isPlaying(name))
            base.play(name, isLoop, startTime);
    }

    protected override void OnWake()
    {
        if (ResourceManager.getResource<string>(AnimListData) is { } text)
            clips = FigureResources.Instance.getAnimationListData(AnimListData, text);
        else
            Log.Warning($"Invalid vertex animation data at {Node.Name}");
    }

    protected override void OnStart()
    {
        Node.CollectInChildren(meshes, includeInactive: true);
        if (PlayAutomatically)
            play(DefaultAnim, isLoop: true, Chance.Any.Next(10) / (float)FPS);
    }

    protected override float LengthOf(string name) => clips.Anims.TryGetValue(name, out var clip) ? clip.NumFrame / (float)FPS : 0;

    protected override void ChangeClip() => PlayingAnimData = clips.Anims[AnimName];

    protected override void ShowProgress()
    {
        foreach (var mesh in meshes)
            mesh.setFrameMesh(PlayingAnimData!.FrameAt(Progress));
    }
}
