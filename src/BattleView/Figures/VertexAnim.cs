using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>
/// Plays the animations of a figure whose meshes store the positions of all vertices for each frame. The meshes are the <see
/// cref="VertexAnimMesh"/>es on this node and below it.
/// </summary>
public class VertexAnim : AnimationControllerBase
{
    private readonly List<VertexAnimMesh> meshes = [];
    private VertexAnimListData clips = new();

    /// <summary>Path of the file that lists the figure's clips.</summary>
    public string AnimListData { get; set; } = "";

    public int FPS { get; set; } = 60;

    public string DefaultAnim { get; set; } = "";

    public bool PlayAutomatically { get; set; }

    public AnimationData? PlayingAnimData { get; private set; }

    public override IReadOnlyList<string> AnimNameList => clips.AnimNames;

    /// <summary>Plays a clip. If this clip is already playing, does nothing.</summary>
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
