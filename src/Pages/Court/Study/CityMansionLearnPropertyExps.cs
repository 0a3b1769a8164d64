using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Pages.Court;

/// <summary>Shows how much the student would learn from a lesson in each of the five attributes.</summary>
public sealed class CityMansionLearnPropertyExps : Component
{
    public LessonBar[] Bars;

    public void InitHeroData(Host teacher, LocalHeroData? student)
    {
        for (var i = 0; i < Bars.Length; i++)
            Bars[i].Show(student == null ? null : Lesson.InProperty(teacher, student, i));
    }
}
