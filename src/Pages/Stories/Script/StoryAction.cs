namespace Hufu.Pages.Stories;

/// <summary>
/// One step of a scripted story. Its owner starts it once and then calls its update in every frame. The callback runs as soon as the step ends, which
/// can be during the start.
/// </summary>
public interface StoryAction
{
    void start(Action? cb);

    void update(float delta);

    bool isDone();
}
