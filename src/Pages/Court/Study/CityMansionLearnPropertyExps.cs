using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Pages.Court;

/// <summary>The student's way to the next point of each attribute, and how far one lesson would bring him.</summary>
public sealed class CityMansionLearnPropertyExps : Component
{
    public ProgressBar[] CurrentValue;
    public ProgressBar[] NextValue;

    public void InitHeroData(Host teacher, LocalHeroData? student)
    {
        for (var i = 0; i < CurrentValue.Length; i++)
        {
            (CurrentValue[i].Value, NextValue[i].Value) =
                student != null && Lesson.InProperty(teacher, student, i) is { Need: not null } lesson ? (lesson.Share, lesson.NextShare) : (0, 0);
        }
    }
}
