namespace Hufu.Pages.Stories;

/// <summary>
/// One step of a scripted story. Its owner calls <c>start</c> once, and then <c>update</c> in every frame. The callback passed to <c>start</c> is
/// called as soon as the step ends. A very short step ends before <c>start</c> returns.
/// </summary>
public interface StoryAction
{
    void start(Action? cb);

    void update(float delta);

    bool isDone();
}
