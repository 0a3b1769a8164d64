using Hufu.Engine;

namespace Hufu.Pages.Court;

/// <summary>The way to the next point of an attribute, and how far one lesson would lead. It is empty at the top.</summary>
public sealed class LessonBar : Component
{
    public ProgressBar CurrentValue;
    public ProgressBar NextValue;

    public void Show(Lesson? lesson) => (CurrentValue.Value, NextValue.Value) = lesson is { Need: not null } open ? (open.Share, open.NextShare) : (0, 0);
}
