using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Pages.Court;

/// <summary>What a lesson would bring the student in each of the five attributes.</summary>
public sealed class CityMansionLearnPropertyExps : Component
{
    public LessonBar[] Bars;

    public void InitHeroData(Host teacher, LocalHeroData? student)
    {
        for (var i = 0; i < Bars.Length; i++)
            Bars[i].Show(student == null ? null : Lesson.InProperty(teacher, student, i));
    }
}
