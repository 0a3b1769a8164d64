namespace Hufu.Pages.Stories;

/// <summary>
/// One step of a scripted story. Its owner starts it once and tells it the time of each frame; whoever waits is called the moment it is
/// over, which may be within the start.
/// </summary>
public interface StoryAction
{
    void start(Action? cb);

    void update(float delta);

    bool isDone();
}
