using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Animates the mesh on the same node with the frames of its model, interpolating between them. The vertices are only calculated when the mesh is
/// about to be drawn.
/// </summary>
public sealed class MeshFrames : Component
{
    private readonly Action<MeshRenderer> show;

    /// <summary>
    /// Positions of the vertices when <see cref="Fade"/> was last called. The blend into the next animation starts from these positions.
    /// </summary>
    private Vector3[] left = [];

    private bool isFading;
    private float shown = -1;
    private double fadeStart;
    private float fadeSeconds;

    public MeshFrames() => show = Show;

    public Model? Model { get; set; }

    /// <summary>The frame to show. Fractions interpolate between two frames.</summary>
    public float Frame { get; set; }

    /// <summary>Blends smoothly from the current pose into the next animation. Call this before that animation starts.</summary>
    /// <param name="seconds">Duration in game time, which passes more slowly in slow motion.</param>
    public void Fade(float seconds)
    {
        if (Node.Get<MeshRenderer>()?.Mesh is not { } mesh)
            return;
        Array.Resize(ref left, mesh.Positions.Length);
        mesh.Positions.CopyTo(left, 0);
        isFading = true;
        fadeStart = Time.Now;
        fadeSeconds = seconds;
    }

    protected internal override void OnEnable()
    {
        if (Node.Get<MeshRenderer>() is { } renderer)
            renderer.Drawing += show;
    }

    protected internal override void OnDisable()
    {
        if (Node.Get<MeshRenderer>() is { } renderer)
            renderer.Drawing -= show;
    }

    private void Show(MeshRenderer renderer)
    {
        if (Model == null || Frame == shown && !isFading)
            return;
        shown = Frame;
        var last = Model.Frames.Length - 1;
        var first = Math.Clamp((int)Frame, 0, last);
        var (from, to) = (Model.Frames[first], Model.Frames[Math.Min(first + 1, last)]);
        var mesh = renderer.OwnMesh;
        Mix(from, to, Math.Clamp(Frame - first, 0, 1), mesh.Positions);
        if (isFading)
            Blend(mesh.Positions);
        mesh.Changed();
    }

    private void Blend(Vector3[] positions)
    {
        var share = fadeSeconds > 0 ? (float)(Time.Now - fadeStart) / fadeSeconds : 1;
        if (share >= 1)
            isFading = false;
        else
            Mix(left, positions, share, positions);
    }

    private static void Mix(Vector3[] from, Vector3[] to, float share, Vector3[] result)
    {
        for (var i = 0; i < result.Length; i++)
            result[i] = Vector3.Lerp(from[i], to[i], share);
    }
}
