namespace Hufu.Pages.Stories;

/// <summary>
/// One step of a scripted story. Call <c>start</c> once, and then <c>update</c> in every frame. The step calls the callback <c>cb</c> when it ends.
/// Some steps end at once, while <c>start</c> is still running.
/// </summary>
public interface StoryAction
{
    void start(Action? cb);

    void update(float delta);

    bool isDone();
}
