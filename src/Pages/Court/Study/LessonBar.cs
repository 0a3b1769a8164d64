using Hufu.Engine;

namespace Hufu.Pages.Court;

/// <summary>The progress to the next point of an attribute, before and after a lesson. The bar is empty at the highest level.</summary>
public sealed class LessonBar : Component
{
    public ProgressBar CurrentValue;
    public ProgressBar NextValue;

    public void Show(Lesson? lesson) => (CurrentValue.Value, NextValue.Value) = lesson is { Need: not null } open ? (open.Share, open.NextShare) : (0, 0);
}
