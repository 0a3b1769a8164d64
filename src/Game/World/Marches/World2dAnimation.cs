using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>
/// Shows a few pictures in an endless loop, such as the waves behind a boat. <see cref="Play"/> takes the name of an animation, but the pictures are
/// the same for every name. A new name only restarts the loop from its first picture.
/// </summary>
public sealed class World2dAnimation : Component
{
    public const int Frames = 5;
    private const float FrameSeconds = 0.1f;

    private string current = "";
    private int frame;
    private float shown;

    /// <summary>The pictures of the loop. Their number must be <see cref="Frames"/>.</summary>
    public required IReadOnlyList<Texture?> Textures { get; init; }

    public required Renderer MainRender { get; init; }

    public string DefaultAnimation { get; init; } = AgentFigure.Idle;

    public string CurrentAnimation() => current;

    public void Play(string name)
    {
        if (name == current)
            return;
        current = name;
        Show(0);
    }

    protected override void OnWake() => Play(DefaultAnimation);

    protected override void OnUpdate()
    {
        if ((shown += Time.Delta) >= FrameSeconds)
            Show((frame + 1) % Frames);
    }

    private void Show(int next)
    {
        frame = next;
        shown = 0;
        MainRender.OwnMaterial.MainTexture = Textures[next];
    }
}
